#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// Stores `Right` as this device's position for the extra-gold button after a win. If the remote
// configuration only offers other positions, the stored one is ignored.
class Version312UpgradeHelper : public IUpgradeHelper {
public:
    Version312UpgradeHelper() : IUpgradeHelper("Version312UpgradeHelper", {1, 1, 6}) {}
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) { _variables = &variables; }
    Task<bool> ExecuteAsync() override;

private:
    RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
};

}  // namespace Quarro
