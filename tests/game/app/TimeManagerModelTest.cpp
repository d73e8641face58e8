/*
 * Tests how tokens compete for the time scale of the game. `GetControl` hands out a token with a
 * target, the newest token not yet disposed of decides, and without any the scale goes back to 1.
 * As the scale moves gradually, each check runs the game for a while before reading it.
 */
#include "engine/scene/Loop.h"
#include "game/app/TimeManagerModel.h"

#include <gtest/gtest.h>

using namespace Quarro;
using TimeTools::TimeManagerModel;

namespace {

struct TimeManagerModelTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    AppModel Model;
    TimeManagerModel Manager;

    TimeManagerModelTest() { Manager.Construct(Model); }
    // `Manager` changes the time scale gradually, by 2 per second.
    float RunAndGetTimeScale(double seconds) {
        Game.Step(0);
        // A step of 1/16 second is exact in binary, so 0.25 seconds are exactly four steps, each
        // moving the scale by at most 0.125.
        for (double t = 0; t < seconds; t += 0.0625) Game.Step(0.0625);
        return Game.Time().TimeScale();
    }
};

}  // namespace

TEST_F(TimeManagerModelTest, TheNewestTokenWins) {
    auto pauseToken = Manager.GetControl(0);
    EXPECT_FLOAT_EQ(RunAndGetTimeScale(0.25), 0.5f);
    EXPECT_EQ(RunAndGetTimeScale(0.25), 0);
    auto slowMotionToken = Manager.GetControl(0.5f);
    EXPECT_EQ(RunAndGetTimeScale(0.25), 0.5f);
    // An older token may change its target while a newer one rules. The change shows only once the
    // newer token is gone.
    pauseToken.SetTargetTimeScale(0.25f);
    EXPECT_EQ(RunAndGetTimeScale(0.5), 0.5f);
    slowMotionToken.Dispose();
    // Disposing twice must not take away the control of `pauseToken`.
    slowMotionToken.Dispose();
    EXPECT_EQ(RunAndGetTimeScale(0.5), 0.25f);
    pauseToken.SetTargetTimeScale(0);
    EXPECT_EQ(RunAndGetTimeScale(0.5), 0);
    pauseToken.Dispose();
    EXPECT_FLOAT_EQ(RunAndGetTimeScale(0.25), 0.5f);
    EXPECT_EQ(RunAndGetTimeScale(0.25), 1);
}

TEST_F(TimeManagerModelTest, DisposingAnOlderTokenChangesNothing) {
    auto pauseToken = Manager.GetControl(0);
    auto slowMotionToken = Manager.GetControl(0.5f);
    pauseToken.Dispose();
    EXPECT_EQ(RunAndGetTimeScale(0.5), 0.5f);
}

TEST_F(TimeManagerModelTest, EnteringADifferentKindOfSceneRevokesAllTokens) {
    auto pauseToken = Manager.GetControl(0);
    auto slowMotionToken = Manager.GetControl(0.5f);
    // The loading scene is already the current one, so this changes nothing.
    Model.CurrentSceneEnum.Set(GameSceneEnum::LoadingScene);
    EXPECT_EQ(RunAndGetTimeScale(0.5), 0.5f);
    Model.CurrentSceneEnum.Set(GameSceneEnum::LevelScene);
    EXPECT_EQ(RunAndGetTimeScale(0.5), 1);
    // Revoked tokens can still be used, but no longer have any effect.
    pauseToken.SetTargetTimeScale(0);
    pauseToken.Dispose();
    EXPECT_EQ(RunAndGetTimeScale(0.5), 1);
}
