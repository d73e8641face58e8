#include "engine/data/Assets.h"
#include "engine/device/Ping.h"
#include "engine/flow/TaskCombinators.h"
#include "engine/scene/Loop.h"
#include "game/services/connectivity/ConnectivityChecker.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace Corvane::SDK::Connectivity;
using enum ConnectionState;

TEST(ConnectivityCheckerTest, ReportsOnlyLastingChanges) {
    struct : Ping {
        bool IsReachable = true;
        int PingCount = 0;
        Task<bool> CanReach(std::string) override {
            ++PingCount;
            if (!IsReachable) co_await Delay(1000, TimeKind::Real);
            co_return true;
        }
    } ping;
    Assets content("assets");
    Loop game(Workers::Mode::Repeatable);
    auto& events = game.GetWorld().System<Corvane::SDK::ExEvent::EventDispatcher>();
    std::string reports;
    Subscription on = events.Subscribe<OnConnected>([&](const OnConnected&) { reports += "on "; });
    Subscription off = events.Subscribe<OnDisconnected>([&](const OnDisconnected&) { reports += "off "; });
    ConnectivityChecker checker;
    checker.Init([&](bool isConnected) { reports += isConnected ? "yes " : "no "; });
    checker.Construct(ping, game.GetWorld());

    // Each step says whether the network answers, for how many seconds, and what the checker's state and
    // reports are at the end. The first check comes after 2 s, the next one 120 s after a success or 5 s
    // after a failure. A check without an answer fails after 9 s.
    struct {
        bool IsReachable;
        int Seconds;
        ConnectionState State;
        const char* ExpectedReports;
    } steps[] = {
        {true, 1, Start, ""},
        {true, 3, Connected, "yes on "},
        {true, 115, Connected, ""},
        {false, 14, FailureMode, ""},
        {true, 5, Connected, ""},
        {false, 130, FailureMode, ""},
        {false, 15, Disconnected, "no off "},
        {false, 60, Disconnected, ""},
        {true, 14, Connected, "yes on "},
    };
    for (auto& [isReachable, seconds, state, expected] : steps) {
        ping.IsReachable = isReachable;
        for (int i = 0; i < seconds; ++i) game.Step(1);
        EXPECT_EQ(checker.State(), state) << ping.PingCount;
        EXPECT_EQ(std::exchange(reports, ""), expected) << ping.PingCount;
    }
}

TEST(PingTest, RefusalCountsAsAnAnswerUnlikeABadAddress) {
    Clocks time;
    // Nothing listens on port 1, so the connection is refused.
    ConnectionPing ping(1);
    auto canReach = [&](std::string address) {
        Task<std::optional<bool>> pingTask = WithTimeLimit(ping.CanReach(address), 1);
        for (int i = 0; i < 20 && !pingTask.IsDone(); ++i) {
            time.BeginFrame(0.1);
            time.ResumeDueWaits();
        }
        std::optional<bool> result;
        auto storeResult = [](Task<std::optional<bool>> pingTask, std::optional<bool>& result) -> Task<> {
            result = co_await pingTask;
        };
        Task<> storeTask = storeResult(std::move(pingTask), result);
        return result;
    };
    EXPECT_EQ(canReach("127.0.0.1"), true);
    EXPECT_EQ(canReach("no address"), false);
}
