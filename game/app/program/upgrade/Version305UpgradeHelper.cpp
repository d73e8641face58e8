/*
 * Overrides one remote variable locally and reports success; a repeated run stores the same value.
 */
#include "game/app/program/upgrade/Version305UpgradeHelper.h"

#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Quarro {

Task<bool> Version305UpgradeHelper::ExecuteAsync() {
    _variables->FogType.SetLocal(FogTypeEnum::Default);
    co_return true;
}

}  // namespace Quarro
