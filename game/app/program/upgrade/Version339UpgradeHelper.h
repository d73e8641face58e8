#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace RemoteVariables {
class RemoteVariablesManager;
}

namespace Quarro {

class IEncryptedObjectStorage;

// Copies the variables that were once set on this device to their new storage. Runs before all steps that set
// new ones.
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
