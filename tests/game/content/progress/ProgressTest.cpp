/*
 * Checks how a player's progress on a map is read, merged and timed. Records are read from short
 * JSON keys, repaired where cells are missing or states unknown, and written back unchanged if
 * they are valid. When two records of the same level or ruin meet, `Merge` combines them field by
 * field. Times depend on a fake clock, which the fixture installs and the tests move by hand.
 */
#include "engine/data/Describe.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/progress/MapProgressData.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

using State = LevelProgressStateEnum;

// The current time for the fake clock. It is global because the clock function captures nothing,
// and the fixture resets it before each test.
DateTime now;

struct ProgressTest : testing::Test {
    ProgressTest() {
        now = DateTime::FromCalendar(2030, 6, 1, 12, 0, 0, DateKind::Utc);
        DateTime::SetClock([] { return now; });
    }
    // The clock is shared by the whole program, so the fake one is taken out after each test.
    ~ProgressTest() override { DateTime::SetClock({}); }
};

MapProgressData Read(std::string_view text) { return FromJson<MapProgressData>(Json::Parse(text)); }

}  // namespace

TEST_F(ProgressTest, ReadingAndWritingGivesTheSameText) {
    // Three opened cells are enough to be left as they are. Fewer would bring in the starting zone
    // and change the text.
    constexpr std::string_view text =
        R"({"u":true,"oc":[{"x":0,"y":0},{"x":0,"y":1},{"x":7,"y":2}],)"
        R"("lv":[{"i":"a","s":10,"st":3,"a":2,"ic":true,"o":"2024-03-05T14:07:09.12Z","f":"0001-01-01T00:00:00",)"
        R"("l":"2024-03-05T14:07:09Z"}],"gw":[{"i":"g","s":true}],)"
        R"("ri":[{"i":"r","s":1,"st":"2024-03-05T14:07:09Z","Duration":60}],)"
        R"("po":{"ir":true,"pr":{"Currency":120,"Amount":3,"Limit":8}},"pp":null})";
    EXPECT_EQ(ToJson(Read(text)).ToText(), text);
    EXPECT_TRUE(Read(text).Levels[0].IsResult);
}

TEST_F(ProgressTest, RecordsWithTooFewCellsGetTheStartingZone) {
    std::vector<Vector2Int> zone{{0, 0}, {0, 1}, {0, 2}, {1, 0}, {1, 1}, {1, 2}};
    EXPECT_EQ(MapProgressData::GenerateNew("slot").OpenedCells, zone);
    EXPECT_EQ(Read("{}").OpenedCells, zone);
    EXPECT_EQ(Read(R"({"oc":[]})").OpenedCells, zone);
    zone.push_back({4, 4});
    // The starting zone comes first, then the record's other cells. (1, 1) is already in the zone
    // and isn't repeated.
    EXPECT_EQ(Read(R"({"oc":[{"x":4,"y":4},{"x":1,"y":1}]})").OpenedCells, zone);
}

TEST_F(ProgressTest, UnknownStatesCountAsNotBegun) {
    // None of the numbers 7, 3 and 11 is a known state here. The records are still read, and only
    // their state is replaced.
    MapProgressData map = Read(R"({"lv":[{"i":"a","s":7}],"ri":[{"i":"r","s":3}],"pp":{"i":"a","s":11}})");
    EXPECT_EQ(map.Levels.at(0).State, State::Unknown);
    EXPECT_EQ(map.Ruins.at(0).State, RuinProgressStateEnum::Unknown);
    EXPECT_EQ(map.PendingProgress.value().State, State::Unknown);
}

TEST_F(ProgressTest, MergedLevelsKeepTheBestOfBoth) {
    DateTime yesterday = now - TimeSpan::Days(1);
    LevelProgressData wonLevel{"a", State::Completed, 3, 4, true, yesterday, yesterday, yesterday, true};
    LevelProgressData mergedLevel =
        LevelProgressData::Merge(wonLevel, LevelProgressData::CreatePlayedNonCompleted("a", 1));
    // Two of the dates keep yesterday's value, and only the latest one moves to now. The 4 is kept
    // as the higher number and isn't added to the 1.
    EXPECT_EQ(mergedLevel,
              (LevelProgressData{"a", State::Completed, 3, 4, true, yesterday, yesterday, now, true}));
    // `ItemsCompleted` is an exception: the latest result decides.
    mergedLevel = LevelProgressData::Merge(
        wonLevel, LevelProgressData::CreateResult("a", State::NotCompleted, 0, false));
    EXPECT_FALSE(mergedLevel.ItemsCompleted);
    EXPECT_TRUE(mergedLevel.Completed());

    LevelProgressData unopenedLevel = LevelProgressData::CreateDefault("a");
    LevelProgressData openedLevel = LevelProgressData::CreateOpenedNonCompleted("a");
    // The opened level must win from either side, since the order of the arguments shouldn't
    // matter here.
    EXPECT_EQ(LevelProgressData::Merge(unopenedLevel, openedLevel), openedLevel);
    EXPECT_EQ(LevelProgressData::Merge(openedLevel, unopenedLevel), openedLevel);
}

TEST_F(ProgressTest, ValidateCanLowerTheStars) {
    LevelProgressData wonLevel = LevelProgressData::CreateCompleted("a", 3, 4, true);
    // The result tells whether the record was changed. Three stars fit a limit of 3, but a limit
    // of 2 cuts them down.
    EXPECT_FALSE(wonLevel.Validate(3, true));
    EXPECT_TRUE(wonLevel.Validate(2, true));
    EXPECT_EQ(wonLevel.Stars, 2);
}

TEST_F(ProgressTest, DiggingOutARuinTakesTime) {
    RuinProgressData ruin = RuinProgressData::CreateStarted("r", 60);
    now = now + TimeSpan::Seconds(20);
    EXPECT_EQ(ruin.TimeLeft(), TimeSpan::Seconds(40));
    EXPECT_FALSE(ruin.Collectable());
    // Of the 60 seconds, 20 have passed and 40 are left. Speeding up by 30 leaves 10.
    EXPECT_EQ(ruin.Speedup(30).TimeLeft(), TimeSpan::Seconds(10));
    RuinProgressData finishedRuin = RuinProgressData::CreateFinished("r", 60);
    now = now + TimeSpan::Seconds(1);
    EXPECT_TRUE(finishedRuin.Collectable());
    // The clock is now past the end, but the time left stops at zero instead of becoming negative.
    EXPECT_EQ(finishedRuin.TimeLeft(), TimeSpan());
}

TEST_F(ProgressTest, MergedRuinsKeepTheBestOfBoth) {
    RuinProgressData ruin = RuinProgressData::CreateStarted("r", 60);
    now = now + TimeSpan::Seconds(20);
    // If both are in progress, the earlier start time is kept.
    RuinProgressData finishedRuin = RuinProgressData::CreateFinished("r", 60);
    EXPECT_EQ(RuinProgressData::Merge(ruin, finishedRuin).StartTime, finishedRuin.StartTime);
    RuinProgressData completedRuin = RuinProgressData::CreateCompleted("r", 10);
    // Completed beats in progress. The result has the start time `now`, although `ruin` began 20
    // seconds earlier, and keeps the longer duration, 60 and not 10.
    EXPECT_EQ(RuinProgressData::Merge(ruin, completedRuin),
              (RuinProgressData{"r", RuinProgressStateEnum::Completed, now, 60}));
}

TEST_F(ProgressTest, PortalsCountAsCompletedOnlyOnceRevealed) {
    // The amount of 8 has reached the limit of 8, but the portal isn't revealed yet, so its state
    // stays unknown.
    PortalProgressData portal{false, {CurrencyEnum::Stage1_Artifact, 8, 8}};
    EXPECT_EQ(portal.State(), PortalStateEnum::Unknown);
    EXPECT_EQ(portal.GetRevealed().State(), PortalStateEnum::Completed);
    EXPECT_EQ(portal.GetRevealed().WithProgressReset().State(), PortalStateEnum::InProgress);
    // With a limit of 0 a portal is never complete, whatever its amount.
    EXPECT_FALSE((PortalProgressData{true, {CurrencyEnum::Energy, 5, 0}}.IsCompleted()));
}
