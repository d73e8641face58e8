#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/device/StandInAnalytics.h"
#include "engine/flow/Clocks.h"
#include "engine/inject/Container.h"
#include "game/services/analytics/AnalyticsEvent.h"
#include "game/services/analytics/AnalyticsInstaller.h"
#include "game/services/analytics/CloudAnalyticsAdapter.h"
#include "game/ui/settings/GeneralAnalyticsReporter.h"
#include "tests/engine/data/TestFolder.h"

#include <fstream>

#include <gtest/gtest.h>

using namespace Engine;
using namespace Corvane::Analytics;
using Quarro::RewardedPlacement;
using Quarro::SettingsModel;

namespace {

// Throws at startup, for each event and for each `Set`, so reports that still reach the other
// services show that these errors are caught.
struct FaultyNetwork : Adapters::INetwork {
    void Init() override { throw std::runtime_error("on purpose"); }
    void ProcessEvent(const Event&) override { throw std::runtime_error("on purpose"); }
    void Set(const std::string&, const PropertyValue&) override { throw std::runtime_error("on purpose"); }
    void SetOnce(const std::string&, const PropertyValue&) override {}
};

// Analytics with the game's own networks and two others, which get each event first. One of the two is
// faulty, and its errors mustn't affect the rest. The other one does nothing.
struct AnalyticsTest : testing::Test {
    AnalyticsTest() {
        Services.Bind<Device>().To(Phone);
        Services.Bind<ProductAnalytics>().To(StandIn);
        Services.Bind<Attribution>().To(StandIn);
        Services.Bind<Adapters::INetwork>().To(Faulty);
        Services.Bind<Adapters::INetwork>().To(Silent);
        // The promise is still empty when the container starts, so the reporter has to wait until
        // a test sets it.
        Services.Bind<GeneralAnalyticsReporter::Settings>().To(PromisedSettings);
        Assets("assets").Load<AnalyticsInstaller>("Settings/AnalyticsInstaller")->InstallBindings(Services);
        Services.Bind<GeneralAnalyticsReporter>().AtStart();
        Services.Start();
    }
    void RunFrame() {
        Time.BeginFrame(0.02);
        Time.ResumeDueWaits();
    }
    // Returns what the services have received since the last call, without the times:
    // "Attribution gate_opened {...}".
    std::string TakeReport() {
        std::string report, line;
        for (; std::getline(_file, line); report += "\n") {
            Json::Object members = Json::Parse(line).AsObject();
            // Starts at 1 to skip the line's first member, the time. Texts are added without
            // quotes, other values as JSON.
            for (std::size_t i = 1; i < members.size(); ++i) {
                const Json& value = members[i].Value;
                report += (i > 1 ? " " : "") + (value.IsText() ? value.AsText() : value.ToText());
            }
        }
        // Reaching the end of the file sets the stream's end and fail flags. Without this call,
        // the next `TakeReport` would read nothing, even if new lines had been written.
        _file.clear();
        return report;
    }

    // Declared first and so destroyed last, after the members that use files in it.
    TestFolder Folder;
    Clocks Time;
    SimulatedDevice Phone{Folder / ""};
    StandInAnalytics StandIn{Folder / "events"};
    FaultyNetwork Faulty;
    Adapters::CloudAnalyticsAdapter Silent{{}};
    SettingsModel PlayerSettings;
    GeneralAnalyticsReporter::Settings PromisedSettings;
    Container Services;

private:
    // Opening a file for reading doesn't create it, so this must stay below `StandIn`, which has
    // to have made the file by now.
    std::ifstream _file{Folder / "events"};
};

}  // namespace

TEST_F(AnalyticsTest, EachServiceGetsEventsInItsOwnForm) {
    RunFrame();
    // Product analytics keeps numbers and booleans as they are, while attribution gets every value
    // as text, with "1" and "0" for booleans. Attribution also has its own names for a completed
    // tutorial and a payment. The price 1.50 shows another difference: it arrives as 1.5 in one
    // service and keeps its last digit in the other.
    struct {
        std::function<void()> Fire;
        const char* ToProductAnalytics;
        const char* ToAttribution;
    } cases[] = {
        {[] { AnalyticsEvent::LevelFirstCompletion("l1", 3, 40, {.HasGamepad = true}); },
         R"(level_first_complete {"level_id":"l1","attempts":3,"energy":40,"gamepad":true})",
         R"(level_first_complete {"level_id":"l1","attempts":"3","energy":"40","gamepad":"1"})"},
        {[] { AnalyticsEvent::LevelResult("l1", false, -1, {.HasTvRemote = true}); },
         R"(level_result {"level_id":"l1","success":false,"energy":-1,"gamepad":false})",
         R"(level_result {"level_id":"l1","success":"0","energy":"-1","gamepad":"0"})"},
        {[] { AnalyticsEvent::TutorialStarted(); }, "tutorial_started {}", "tutorial_started {}"},
        {[] { AnalyticsEvent::TutorialCompleted(); }, "tutorial_completed {}", "af_tutorial_completion {}"},
        {[] { AnalyticsEvent::Payment("t1", "p1", *Decimal::Parse("1.50"), "USD"); }, "1.5 p1 1",
         R"(af_purchase {"af_currency":"USD","af_revenue":"1.50","af_quantity":"1"})"},
        {[] { AnalyticsEvent::RewardedAd(RewardedPlacement::LevelRewardX2); },
         R"(rewarded_ad_completed {"placement":"levelrewardx2"})",
         R"(rewarded_ad_completed {"placement":"levelrewardx2"})"},
        {[] { AnalyticsEvent::VideoComplete("v", 2.5, true); },
         R"(video_complete {"video_id":"v","time":2.5,"skipped":true})",
         R"(video_complete {"video_id":"v","time":"2.5","skipped":"1"})"}};
    for (auto& [fire, toProductAnalytics, toAttribution] : cases) {
        fire();
        EXPECT_EQ(TakeReport(), std::string("ProductAnalytics ") + toProductAnalytics + "\nAttribution " +
                                    toAttribution + "\n");
    }
}

TEST_F(AnalyticsTest, EarlyReportsWaitForProductAnalytics) {
    // Attribution gets this event at once, but never the profile value set next. Product analytics
    // gets both after the first frame, the profile value first although it was set last.
    AnalyticsEvent::GateOpened("g");
    Services.Get<IAnalyticsProfile>().Set("Fog", std::string("3:A"));
    EXPECT_EQ(TakeReport(), "Attribution gate_opened {\"gate_id\":\"g\"}\n");
    RunFrame();
    EXPECT_EQ(TakeReport(), "ProductAnalytics Fog 3:A\nProductAnalytics gate_opened {\"gate_id\":\"g\"}\n");
}

TEST_F(AnalyticsTest, ReportsTheFirstLaunchOnce) {
    RunFrame();
    // The clock stands one day after the start of 1970, which gives the 86400 seconds expected
    // below.
    DateTime::SetClock([] { return DateTime::FromCalendar(1970, 1, 2); });
    PromisedSettings.Set(&PlayerSettings);
    EXPECT_EQ(TakeReport(), "ProductAnalytics FirstLaunchTime 86400\n");
    // Stands for the next run of the game: a new reporter with the same player settings, which are
    // available from the start this time. It mustn't report the launch again.
    GeneralAnalyticsReporter nextRunReporter;
    nextRunReporter.Construct(Services.Get<IAnalyticsProfile>(), &PromisedSettings);
    EXPECT_EQ(TakeReport(), "");
    // The clock is shared by the whole process, so later tests would otherwise still be in 1970.
    DateTime::SetClock({});
}

// Without the fixture there are no services, and the static call has to cope with that.
TEST(AnalyticsEventTest, DoesNothingWithoutAnalytics) { AnalyticsEvent::TutorialStep(1); }
