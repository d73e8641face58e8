#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// Resets the fog in levels to `FogTypeEnum::Default` on this device. This has no effect if the remote
// configuration only offers other values.
class Version305UpgradeHelper : public IUpgradeHelper {
public:
    Version305UpgradeHelper() : IUpgradeHelper("Version305UpgradeHelper", {1, 1, 5}) {}
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) { _variables = &variables; }
    Task<bool> ExecuteAsync() override;

private:
    RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
};

}  // namespace Quarro
