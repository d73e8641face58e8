/*
 * Takes the injected upgrade steps, waits until the app version is known, and runs the steps it
 * still needs in order of weight. Each step is awaited before the next starts, so a later step
 * sees the data that earlier ones wrote. The model is marked last.
 */
#include "game/app/program/upgrade/AppValidationManager.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace Quarro {

namespace {

// Priority outweighs version: 1.2.6 with `Highest` gives 10'206, 1.1.5 with `Medium` gives
// 2'010'105. Minor and build must stay below 100 to keep the order right.
int Weight(const IUpgradeHelper* step) {
    const Version& edge = step->EdgeVersion;
    return edge.Build + 100 * edge.Minor + 10'000 * edge.Major + 1'000'000 * static_cast<int>(step->Priority);
}

// Turns an exception into false, so that one broken step can't keep the later ones from running or
// the model from being marked.
Task<bool> RunStep(IUpgradeHelper& step) {
    try {
        co_return co_await step.ExecuteAsync();
    } catch (...) {
        Log::Exception(step.Name, std::current_exception());
    }
    co_return false;
}

}  // namespace

void AppValidationManager::Construct(VersionControl::AppVersionPromise& versionPromise,
                                     AppValidationModel& model, All<IUpgradeHelper> upgradeHelpers) {
    _disposables.Run(Validate(versionPromise, model, std::move(upgradeHelpers)), "validating the app");
}

// The promise and the list are taken by value because the coroutine can outlive the arguments of
// `Construct`.
Task<void> AppValidationManager::Validate(VersionControl::AppVersionPromise versionPromise,
                                          AppValidationModel& model,
                                          std::vector<IUpgradeHelper*> upgradeHelpers) {
    Held<VersionControl::IAppVersion> version = co_await versionPromise;
    std::ranges::stable_sort(upgradeHelpers, {}, Weight);
    for (IUpgradeHelper* step : upgradeHelpers) {
        if (!version->NeedsStep(step->Name, step->EdgeVersion)) continue;
        Log::Info(Format("Upgrading app state to version {0}", step->EdgeVersion.ToText()));
        if (co_await RunStep(*step)) {
            version->MarkStepDone(step->Name, step->EdgeVersion);
        } else {
            Log::Write(LogLevel::Exception,
                       Format("Unable to upgrade app to version {0}! UpgradeHelper {1} failed to execute!",
                              step->EdgeVersion.ToText(), step->Name));
        }
    }
    model.SetValidated();
}

}  // namespace Quarro
