#pragma once

#include "game/app/storage/IAppVersion.h"
#include "game/app/storage/IManualUpgradeHelper.h"

#include <vector>

namespace Quarro::ManualUpgradePlanner {

// Runs the steps that the data still needs, the lowest version first. Returns whether any of them succeeded.
// The steps must live until the task has ended.
Task<bool> CheckForUpgrades(VersionControl::AppVersionPromise versionPromise,
                            std::vector<IManualUpgradeHelper*> helpers);

}  // namespace Quarro::ManualUpgradePlanner
