#include "engine/scene/Loop.h"
#include "game/map/progress/MapProgressValidator.h"

#include <gtest/gtest.h>

using namespace Quarro;
using enum LevelProgressStateEnum;

namespace {

struct MapProgressModelTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    MapProgressModel Map{nullptr, MapProgressData::GenerateNew("map")};

    static LevelProgressData MakeWin(const std::string& id, int stars) {
        return LevelProgressData::CreateCompleted(id, stars, 1, true);
    }
};

}  // namespace

// A level's result waits until the map shows it. Another level's result commits the older one first.
TEST_F(MapProgressModelTest, OneResultWaitsForTheMap) {
    Map.EnqueueProgress(LevelProgressData::CreatePlayedNonCompleted("a", 3));
    Map.EnqueueProgress(MakeWin("a", 2));
    EXPECT_TRUE(Map.HasPendingProgressWithFirstCompletion());
    EXPECT_FALSE(Map.GetLevelProgress("a", false));
    EXPECT_EQ(Map.GetLevelProgress("a", true)->Attempts, 3);
    EXPECT_EQ(Map.GetLevelProgress("a", true)->Stars, 2);

    Map.EnqueueProgress(MakeWin("b", 1));
    EXPECT_EQ(Map.GetLevelProgress("a", false)->Stars, 2);
    EXPECT_FALSE(Map.Levels.Contains("b"));
    Map.Commit();
    EXPECT_TRUE(Map.Levels.Contains("b"));
    EXPECT_FALSE(Map.HasPendingProgress());

    Map.EnqueueProgress(MakeWin("b", 3));
    EXPECT_FALSE(Map.HasPendingProgressWithFirstCompletion());
}

TEST_F(MapProgressModelTest, CountsStarsAndDetectsACompletedStage) {
    Map.MergeProgress(MakeWin("a", 3));
    EXPECT_TRUE(Map.StageCompleted.Value());
    EXPECT_TRUE(Map.AllStarsCollected.Value());
    // A level that opens later doesn't make the stage incomplete again.
    Map.MergeProgress(LevelProgressData::CreateOpenedNonCompleted("b"));
    EXPECT_TRUE(Map.StageCompleted.Value());
    Map.MergeProgress(MakeWin("b", 1));
    EXPECT_EQ(Map.StarsCollectedTotal.Value(), 4);
    EXPECT_FALSE(Map.AllStarsCollected.Value());
    // Only "a" is still on the map, so "b" is removed, and its star with it.
    Map.UpdateProgress({}, {"a"});
    EXPECT_EQ(Map.StarsCollectedTotal.Value(), 3);
}

TEST_F(MapProgressModelTest, DigsStartedInTheFutureRestartNow) {
    DateTime now = DateTime::FromCalendar(2035, 1, 1, 0, 0, 0, DateKind::Utc);
    DateTime::SetClock([&now] { return now; });
    Map.MergeProgress(RuinProgressData::CreateStarted("ruin", 60));
    // The player's clock was about five years ahead, and is now put right.
    now = now - TimeSpan::Days(1818);
    // Only the first check restarts the dig. If each one did, the dig would never end.
    for (int second = 0; second < 60; ++second) {
        EXPECT_EQ((RestartFutureDigs(Map), Map.GetRuinProgress("ruin").TimeLeft()),
                  TimeSpan::Seconds(60 - second));
        now = now + TimeSpan::Seconds(1);
    }
    EXPECT_TRUE(Map.GetRuinProgress("ruin").Collectable());
    DateTime::SetClock({});
}

TEST_F(MapProgressModelTest, SizeCoversBoughtCellsExceptThoseOutsideAnyMap) {
    Map.BuyCell({7, 1});
    // The starting zone is three cells high.
    EXPECT_EQ(Map.GetSize(), Vector2Int(8, 3));
    Map.BuyCell({7, 3});
    for (Vector2Int cell : {Vector2Int(30000, 2), Vector2Int(2, 100), Vector2Int(-9, 0)}) Map.BuyCell(cell);
    EXPECT_EQ(Map.GetSize(), Vector2Int(8, 4));
}

TEST_F(MapProgressModelTest, ReportsChangesOncePerFrame) {
    int reportCount = 0;
    Subscription subscription = Map.ObserveAnyChange(false).Subscribe([&] { ++reportCount; });
    Map.SetUnlocked(false);
    Map.Commit();
    Map.MergeProgress(GateProgressData::CreateDefault("gate"));
    Map.BuyCell({7, 1});
    Map.SetPortalRevealed(true);
    EXPECT_EQ(reportCount, 0);
    for (int frame = 0; frame < 4; ++frame) Game.Step(0.02);
    EXPECT_EQ(reportCount, 1);
    Map.MergeProgress(GateProgressData::CreateDefault("gate"));
    Map.BuyCell({7, 1});
    for (int frame = 0; frame < 4; ++frame) Game.Step(0.02);
    EXPECT_EQ(reportCount, 1);
}
