#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace Engine {
class Device;
}
namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// Switches this device to the first demo, tutorial and production catalogs. Also assigns the player's
// progress to the first map: older versions saved progress for the whole game, not for each map.
class Version329UpgradeHelper : public IUpgradeHelper {
public:
    Version329UpgradeHelper() : IUpgradeHelper("Version329UpgradeHelper", {1, 2, 5}) {}
    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables, Device& device);
    Task<bool> ExecuteAsync() override;

private:
    RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
    Device* _device = nullptr;
};

}  // namespace Quarro
