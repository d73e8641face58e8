/*
 * Reads the record "data4" and passes each member to the variables manager under its own name.
 * Repeating it writes the values of that record again.
 */
#include "game/app/program/upgrade/Version339UpgradeHelper.h"

#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/services/variables/RemoteVariablesManager.h"

namespace Quarro {

void Version339UpgradeHelper::Construct(RemoteVariables::RemoteVariablesManager& variables,
                                        IEncryptedObjectStorage& storage) {
    _variables = &variables;
    _storage = &storage;
}

Task<bool> Version339UpgradeHelper::ExecuteAsync() {
    Json overrides = co_await _storage->ReadAsync<Json>("data4");
    // Anything but an object has no members to copy, so the step counts as done.
    if (!overrides.IsObject()) co_return true;
    for (const auto& [name, value] : overrides.AsObject()) _variables->SetToLocalStorage(name, value);
    co_return true;
}

}  // namespace Quarro
