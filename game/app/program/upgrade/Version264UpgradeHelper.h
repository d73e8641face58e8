#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// Switches the controls to gestures and sets the energy limit to 40. It never runs, as no installer binds it.
class Version264UpgradeHelper : public IUpgradeHelper {
public:
    Version264UpgradeHelper() : IUpgradeHelper("Version264UpgradeHelper", {1, 0, 5}) {}
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables) { _variables = &variables; }
    Task<bool> ExecuteAsync() override;

private:
    RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
};

}  // namespace Quarro
