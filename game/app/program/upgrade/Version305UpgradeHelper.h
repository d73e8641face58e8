#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// Stores `FogTypeEnum::Default` as this device's fog in levels. The game ignores the stored value if the
// remote configuration doesn't allow it.
class Version305UpgradeHelper : public IUpgradeHelper {
public:
    Version305UpgradeHelper() : IUpgradeHelper("Version305UpgradeHelper", {1, 1, 5}) {}
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) { _variables = &variables; }
    Task<bool> ExecuteAsync() override;

private:
    RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
};

}  // namespace Quarro
