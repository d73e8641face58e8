/*
 * Checks how rewarded and interstitial videos turn into results, by driving a simulated ad service
 * through simulated time. `Start` builds a fresh service and container for the given options,
 * `Show` requests a video, and `Run` lets time pass so that loads, clips and waits can proceed.
 * The caller's callback and a general listener both append to `Results`, in that order, and the
 * tests compare the text. The last test does without the container and drives an adapter directly.
 */
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/device/StandInAds.h"
#include "engine/flow/Clocks.h"
#include "engine/inject/Container.h"
#include "game/services/ads/AdsInstaller.h"
#include "game/services/ads/AdsProxy.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace Quarro::Ads;

namespace {

struct AdsTest : testing::Test {
    void Start(StandInAds::Options options) {
        Services.reset();
        StandIn.emplace(options);
        Services.emplace();
        Services->Bind<AdMediation>().To(*StandIn);
        Services->Bind<Device>().To(Phone);
        Installers::AdsInstaller().InstallBindings(*Services);
        Services->Start();
        Run(2);
    }
    // A quarter of a second is exact in binary, so the countdown gathers no rounding error:
    // `Run(2.75)` makes exactly 11 frames.
    void Run(double seconds) {
        for (; seconds > 0; seconds -= 0.25) {
            Time.BeginFrame(0.25);
            Time.ResumeDueWaits();
        }
    }
    void Show(std::string name = "") {
        AdsProxy::ShowRewardedVideo([this, name](const RewardedVideoResult& result) {
            Results += name + EnumText(result.Result) + " ";
        });
    }

    Assets Content{"assets"};
    Clocks Time;
    SimulatedDevice Phone{""};
    std::optional<StandInAds> StandIn;
    std::optional<Container> Services;
    std::string Results;
    Subscription ResultsListener = AdsProxy::OnRewardedVideoResult().Subscribe(
        [this](const RewardedVideoResult& result) { Results += "all:" + EnumText(result.Result) + " "; });
};

}  // namespace

TEST_F(AdsTest, WatchingToTheEndEarnsTheReward) {
    EXPECT_FALSE(AdsProxy::IsRewardedReady());
    // Nothing is started yet, so this request must vanish: `Results` is still empty in the first
    // round below.
    Show();
    Start({.ClipSeconds = 3});
    // Game time stands still from here on, yet the clip must keep running.
    Time.SetTimeScale(0);
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(AdsProxy::IsRewardedReady());
        Show();
        EXPECT_FALSE(AdsProxy::IsRewardedReady());
        // While the first video is open, this request gets no result and doesn't displace the
        // first caller.
        Show("none is ready: ");
        EXPECT_EQ(StandIn->SecondsLeft().Value(), 3);
        Run(2.75);
        EXPECT_EQ(std::exchange(Results, ""), "");
        Run(0.25);
        EXPECT_EQ(std::exchange(Results, ""), "Success all:Success ");
        EXPECT_EQ(StandIn->SecondsLeft().Value(), 0);
        Run(2);
    }
}

TEST_F(AdsTest, ClosedAndFailedVideosEarnNothing) {
    Start({});
    Show();
    Run(1);
    StandIn->Close();
    // `Cancelled` may take up to a second after closing, because a late reward would still count.
    Run(1);
    EXPECT_EQ(std::exchange(Results, ""), "Cancelled all:Cancelled ");

    Start({.Rewarded = StandInAdOutcome::Fails});
    Show();
    EXPECT_EQ(std::exchange(Results, ""), "Error all:Error ");

    Start({.Rewarded = StandInAdOutcome::Missing});
    EXPECT_FALSE(AdsProxy::IsRewardedReady());
    Show();
    EXPECT_EQ(Results, "");
}

TEST_F(AdsTest, EmptyAndClashingVideosGiveAResult) {
    Start({.ClipSeconds = 0});
    for (int i = 0; i < 2; ++i) {
        Show();
        Run(2);
        EXPECT_EQ(std::exchange(Results, ""), "Success all:Success ");
    }
    Start({});
    // The interstitial opens first, so the request for a rewarded video fails at once.
    AdsProxy::ShowInterstitialVideo();
    Show();
    EXPECT_EQ(Results, "Error all:Error ");
}

// Some networks report the reward after the video has closed, others before. The next video may even be
// requested while the previous one is still open.
TEST_F(AdsTest, RewardCountsBeforeAndAfterClosing) {
    // The clip is too long to end by itself here, so the test decides when the video closes and
    // when the reward comes.
    Start({.ClipSeconds = 100});
    Show("late:");
    StandIn->RewardedClosed.Next();
    StandIn->RewardedAvailable.Next(true);
    Run(0.75);
    EXPECT_FALSE(AdsProxy::IsRewardedReady());
    StandIn->RewardEarned.Next({"gold", 1});
    EXPECT_TRUE(AdsProxy::IsRewardedReady());
    Run(2);
    EXPECT_EQ(std::exchange(Results, ""), "late:Success all:Success ");

    // A reward alone settles a request, so this callback asks for the next video before the first
    // one is reported as closed. That closing mustn't cancel the new request, which still has no
    // result two seconds later.
    AdsProxy::ShowRewardedVideo([this](const RewardedVideoResult&) { Show("next:"); });
    StandIn->RewardEarned.Next({"gold", 1});
    StandIn->RewardedClosed.Next();
    Run(2);
    EXPECT_EQ(std::exchange(Results, ""), "all:Success ");
    StandIn->RewardEarned.Next({"gold", 1});
    EXPECT_EQ(Results, "next:Success all:Success ");
}

TEST_F(AdsTest, LastOfTwoCallersGetsTheResult) {
    Start({});
    Show("first:");
    // Makes a video ready while the first is still open, so that the second request is accepted
    // and takes over the callback.
    StandIn->RewardedAvailable.Next(true);
    Show("second:");
    StandIn->RewardEarned.Next({"gold", 1});
    StandIn->RewardedClosed.Next();
    EXPECT_EQ(Results, "second:Success all:Success ");
}

TEST_F(AdsTest, FailedInterstitialsAreRetriedLessAndLessOften) {
    struct CountingAds : StandInAds {
        using StandInAds::StandInAds;
        // Only counts the request, so that the test decides when a load fails or succeeds.
        void LoadInterstitial() override { ++LoadCount; }
        int LoadCount = 0;
    } service{{}};
    Corvane::Ads::Adapters::MediationAdsAdapter adapter(service, {});
    adapter.Init();
    EXPECT_EQ(std::exchange(service.LoadCount, 0), 1);
    // The delay doubles with each failure, but stops at 60 s where it would reach 64 s.
    for (double delay : {2, 4, 8, 16, 32, 60, 60}) {
        service.InterstitialFailed.Next("none");
        Run(delay - 0.25);
        EXPECT_EQ(service.LoadCount, 0) << delay;
        Run(0.25);
        EXPECT_EQ(std::exchange(service.LoadCount, 0), 1) << delay;
    }
    service.InterstitialReady.Next();
    EXPECT_TRUE(adapter.IsInterstitialReady().Value());
    service.InterstitialClosed.Next();
    EXPECT_FALSE(adapter.IsInterstitialReady().Value());
    EXPECT_EQ(std::exchange(service.LoadCount, 0), 1);
    // After a video has loaded, the delay starts over at 2 s.
    service.InterstitialFailed.Next("none");
    Run(2);
    EXPECT_EQ(service.LoadCount, 1);
}
