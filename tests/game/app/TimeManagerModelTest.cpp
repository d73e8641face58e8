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
    // Returns the time scale after this many seconds. `Manager` changes it gradually, by 2 per second.
    float ScaleAfter(double seconds) {
        Game.Step(0);
        for (double t = 0; t < seconds; t += 0.0625) Game.Step(0.0625);
        return Game.Time().TimeScale();
    }
};

}  // namespace

TEST_F(TimeManagerModelTest, TheNewestTokenWins) {
    auto stop = Manager.GetControl(0);
    EXPECT_FLOAT_EQ(ScaleAfter(0.25), 0.5f);
    EXPECT_EQ(ScaleAfter(0.25), 0);
    auto slow = Manager.GetControl(0.5f);
    EXPECT_EQ(ScaleAfter(0.25), 0.5f);
    stop.SetTargetTimeScale(0.25f);
    EXPECT_EQ(ScaleAfter(0.5), 0.5f);
    slow.Dispose();
    slow.Dispose();
    EXPECT_EQ(ScaleAfter(0.5), 0.25f);
    stop.SetTargetTimeScale(0);
    EXPECT_EQ(ScaleAfter(0.5), 0);
    stop.Dispose();
    EXPECT_FLOAT_EQ(ScaleAfter(0.25), 0.5f);
    EXPECT_EQ(ScaleAfter(0.25), 1);
}

TEST_F(TimeManagerModelTest, DisposingAnOlderTokenChangesNothing) {
    auto stop = Manager.GetControl(0);
    auto slow = Manager.GetControl(0.5f);
    stop.Dispose();
    EXPECT_EQ(ScaleAfter(0.5), 0.5f);
}

TEST_F(TimeManagerModelTest, EnteringADifferentKindOfSceneRevokesAllTokens) {
    auto stop = Manager.GetControl(0);
    auto slow = Manager.GetControl(0.5f);
    // The loading scene is already the current one, so this changes nothing.
    Model.CurrentSceneEnum.Set(GameSceneEnum::LoadingScene);
    EXPECT_EQ(ScaleAfter(0.5), 0.5f);
    Model.CurrentSceneEnum.Set(GameSceneEnum::LevelScene);
    EXPECT_EQ(ScaleAfter(0.5), 1);
    stop.SetTargetTimeScale(0);
    stop.Dispose();
    EXPECT_EQ(ScaleAfter(0.5), 1);
}
