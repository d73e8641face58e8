/*
 * Waits for the settings to load, then sends the current UTC time to the analytics profile and
 * stores the same time, so that later launches find it and send nothing.
 */
#include "game/ui/settings/GeneralAnalyticsReporter.h"

namespace Corvane::Analytics {

void GeneralAnalyticsReporter::Construct(IAnalyticsProfile& profile, Settings* settings) {
    if (settings) _disposables.Run(ReportFirstLaunch(profile, *settings), "the report of the first launch");
}

Task<> GeneralAnalyticsReporter::ReportFirstLaunch(IAnalyticsProfile& profile, Settings settings) {
    Quarro::SettingsModel* model = co_await settings;
    if (model->FirstLaunchTime.Value() > DateTime()) co_return;
    DateTime now = DateTime::UtcNow();
    profile.SetOnce(FirstLaunchAnalyticsKey, now);
    model->FirstLaunchTime.Set(now);
}

}  // namespace Corvane::Analytics
