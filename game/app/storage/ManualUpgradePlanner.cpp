/*
 * Runs upgrade steps one after another, once the app's version is known. A step is marked as done
 * only after it has succeeded, so a failed one stays due, and the steps after it still run.
 */
#include "game/app/storage/ManualUpgradePlanner.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace Quarro::ManualUpgradePlanner {

namespace {

Task<bool> Run(IManualUpgradeHelper& step) {
    std::string version = step.EdgeVersion.ToText();
    Log::Info(
        Format("Upgrading app state to version {0} using manual upgrade helper {1}", version, step.Name));
    // An exception counts as a failure like a returned false, so it can't stop the remaining
    // steps.
    try {
        if (co_await step.ExecuteAsync()) co_return true;
        Log::Write(LogLevel::Exception,
                   Format("Unable to upgrade app to version {0}! ManualUpgradeHelper {1} failed to execute!",
                          version, step.Name));
    } catch (...) {
        Log::Exception(step.Name, std::current_exception());
    }
    co_return false;
}

}  // namespace

Task<bool> CheckForUpgrades(VersionControl::AppVersionPromise versionPromise,
                            std::vector<IManualUpgradeHelper*> helpers) {
    Held<VersionControl::IAppVersion> version = co_await versionPromise;
    // Steps with the same version keep the order in which the caller passed them.
    std::ranges::stable_sort(helpers, {}, [](const auto* step) { return step->EdgeVersion; });
    bool hasUpgraded = false;
    for (IManualUpgradeHelper* step : helpers) {
        if (!version->NeedsStep(step->Name, step->EdgeVersion) || !co_await Run(*step)) continue;
        version->MarkStepDone(step->Name, step->EdgeVersion);
        hasUpgraded = true;
    }
    co_return hasUpgraded;
}

}  // namespace Quarro::ManualUpgradePlanner
