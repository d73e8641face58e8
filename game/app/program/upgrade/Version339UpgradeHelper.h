#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace RemoteVariables {
class RemoteVariablesManager;
}

namespace Quarro {

class IEncryptedObjectStorage;

// Copies the remote variables stored on this device from their old record to the preferences. Runs before the
// steps that set new values.
class Version339UpgradeHelper : public IUpgradeHelper {
public:
    Version339UpgradeHelper() : IUpgradeHelper("Version339UpgradeHelper", {1, 2, 6}, PriorityEnum::Highest) {}
    void Construct(RemoteVariables::RemoteVariablesManager& variables, IEncryptedObjectStorage& storage);
    Task<bool> ExecuteAsync() override;

private:
    RemoteVariables::RemoteVariablesManager* _variables = nullptr;
    IEncryptedObjectStorage* _storage = nullptr;
};

}  // namespace Quarro
