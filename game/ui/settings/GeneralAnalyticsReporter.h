#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/services/analytics/IAnalyticsProfile.h"
#include "game/ui/settings/SettingsModel.h"

namespace Corvane::Analytics {

// Reports the time of the first launch to analytics, once per device.
class GeneralAnalyticsReporter {
public:
    static constexpr const char* FirstLaunchAnalyticsKey = "FirstLaunchTime";
    using Settings = Promise<Quarro::SettingsModel*>;

    // If `settings` is null, nothing is reported.
    void Construct(IAnalyticsProfile& profile, Settings* settings);

private:
    static Task<> ReportFirstLaunch(IAnalyticsProfile& profile, Settings settings);

    Disposables _disposables;
};

}  // namespace Corvane::Analytics
