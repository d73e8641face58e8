#pragma once

#include "engine/flow/Disposables.h"
#include "engine/inject/Container.h"
#include "game/app/program/upgrade/AppValidationModel.h"
#include "game/app/program/upgrade/IUpgradeHelper.h"
#include "game/app/storage/IAppVersion.h"

namespace Quarro {

// Runs the upgrade steps that saved data still needs, one after another, then marks the app as validated.
class AppValidationManager {
public:
    void Construct(VersionControl::AppVersionPromise& versionPromise, AppValidationModel& model,
                   All<IUpgradeHelper> upgradeHelpers);

private:
    static Task<void> Validate(VersionControl::AppVersionPromise versionPromise, AppValidationModel& model,
                               std::vector<IUpgradeHelper*> upgradeHelpers);

    Disposables _disposables;
};

}  // namespace Quarro
