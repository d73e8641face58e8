#include "game/level/bodies/BouncingPlatform.h"
#include "tests/game/player/Yard.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Returns the rows of a yard with a deep pit, `gap` cells wide. Pelko starts to the left of the pit. The
// ground to the right of it is `rise` cells higher. There is room for `roof` cells between the ground on the
// left and the roof; 0 means no roof.
std::vector<std::string> RowsWithPit(int gap, int rise, int roof = 0) {
    constexpr int Depth = 6, Height = 8, NearWidth = 7, FarWidth = 6;
    std::vector<std::string> rows;
    for (int y = Depth + Height; y >= 0; --y) {
        int heightAboveGround = y - Depth;
        std::string row(static_cast<std::size_t>(NearWidth + gap + FarWidth), ' ');
        for (int x = 0; x < static_cast<int>(row.size()); ++x) {
            bool isNear = x < NearWidth, isFar = x >= NearWidth + gap;
            bool isGround = (isNear && heightAboveGround < 0) || (isFar && heightAboveGround < rise);
            if (isGround || y == 0 || (roof > 0 && heightAboveGround == roof))
                row[static_cast<std::size_t>(x)] = '#';
        }
        if (heightAboveGround == 0) row[1] = 'P';
        rows.push_back(row);
    }
    return rows;
}

}  // namespace

TEST(PlayerMoves, MovesInTheSecondStepAfterAPress) {
    Yard yard({"  P   ", "######"});
    float startX = yard.Position().X;
    yard.Hold(Right, 0.02);
    EXPECT_EQ(yard.Position().X, startX);
    yard.Run(0.02);
    EXPECT_GT(yard.Position().X, startX);
    EXPECT_EQ(yard.Errors, "");
}

TEST(PlayerMoves, RunsAHundredCellsAtConstantSpeed) {
    Yard yard({"P" + std::string(109, ' '), std::string(110, '#')});
    yard.Hold(Right, 0.5);
    float height = yard.Position().Y;
    while (yard.Position().X < 105) {
        float previousX = yard.Position().X;
        yard.Run(0.02);
        ASSERT_NEAR(yard.Position().X - previousX, yard.Settings->RunVelocity * 0.02f, 1e-4f)
            << "at " << previousX;
        ASSERT_NEAR(yard.Position().Y, height, 0.005f) << "at " << previousX;
    }
    yard.Hold(Nowhere, 0.3);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
    EXPECT_LT(yard.Position().X, 105.6f);
}

TEST(PlayerMoves, KeepsHisSpeedWhereverHeTakesOffAndLands) {
    Yard yard(
        {"P" + std::string(29, ' '), std::string(15, '#') + std::string(15, ' '), std::string(30, '#')});
    yard.Hold(Right, 0.5);
    for (bool hasJumped = false; yard.Position().X < 25;) {
        if (!hasJumped && yard.Position().X > 5) {
            yard.PressJump();
            hasJumped = true;
        }
        float previousX = yard.Position().X;
        yard.Run(0.02);
        ASSERT_NEAR(yard.Position().X - previousX, yard.Settings->RunVelocity * 0.02f, 1e-3f)
            << "at " << previousX;
    }
}

TEST(PlayerMoves, FliesOnAfterATapButStopsAfterALongPress) {
    for (auto [pressSeconds, fliesOn] : {std::pair{0.1, true}, {0.35, false}}) {
        Yard yard({"P         ", "##########"});
        yard.PressJump();
        yard.Run(0.06);
        yard.Hold(Right, pressSeconds);
        float releaseX = yard.Position().X;
        yard.Hold(Nowhere, 0.3);
        EXPECT_EQ(yard.Position().X - releaseX > 0.4f, fliesOn) << pressSeconds;
    }
}

TEST(PlayerMoves, SlidesOnIce) {
    for (auto [ground, minDistance, maxDistance] : {std::tuple{'#', 0.0f, 0.4f}, {'~', 1.0f, 2.0f}}) {
        Yard yard({"P" + std::string(19, ' '), std::string(20, ground)});
        yard.Hold(Right, 2);
        float releaseX = yard.Position().X;
        yard.Hold(Nowhere, 0.5);
        EXPECT_GE(yard.Position().X - releaseX, minDistance);
        EXPECT_LE(yard.Position().X - releaseX, maxDistance);
    }
}

TEST(PlayerMoves, GoesRightIfBothSidesArePressedButLooksLeftInTheAir) {
    Yard yard({"   P   ", "#######"});
    yard.Hold(Left | Right, 0.2);
    EXPECT_EQ(yard.Character().LookDirection.Value(), LookDirection::Right);
    yard.PressJump();
    yard.Run(0.1);
    EXPECT_EQ(yard.Character().LookDirection.Value(), LookDirection::Left);
    EXPECT_GT(yard.Position().X, 3.3f);
}

// Levels are designed around these distances. Each case makes 50 attempts, taking off one step later each
// time. The number that succeed shows how hard the jump is. A `MaxSuccesses` of 99 means no upper limit.
TEST(PlayerMoves, GetsOverTwoCellsAndUpOneAndNeverOverFour) {
    struct Case {
        int Gap, Rise, Roof;
        int MinSuccesses, MaxSuccesses;
    };
    for (const Case& jump : std::vector<Case>{{0, 1, 0, 25, 99},
                                              {0, 2, 0, 0, 0},
                                              {1, 1, 0, 25, 99},
                                              {1, 1, 3, 20, 99},
                                              {1, 2, 0, 0, 0},
                                              {2, 0, 0, 25, 99},
                                              {2, 1, 0, 10, 20},
                                              {2, 2, 0, 0, 0},
                                              {3, 0, 0, 10, 20},
                                              {4, 0, 0, 0, 0}}) {
        Yard yard(RowsWithPit(jump.Gap, jump.Rise, jump.Roof));
        float startY = yard.Position().Y;
        int successes = 0;
        for (int step = 0; step < 50; ++step) {
            // Vary the start a little: in play, he never reaches the edge in exactly the same way.
            yard.Respawn({4 + 0.01f * static_cast<float>(step % 7), 6});
            yard.Hold(Right, 0.3 + 0.02 * step);
            yard.PressJump();
            yard.Run(1.3);
            successes +=
                yard.Position().Y > startY + static_cast<float>(jump.Rise) - 0.1f && yard.Position().X > 6.6f;
        }
        EXPECT_GE(successes, jump.MinSuccesses) << jump.Gap << " over, " << jump.Rise << " up";
        EXPECT_LE(successes, jump.MaxSuccesses) << jump.Gap << " over, " << jump.Rise << " up";
    }
}

TEST(PlayerMoves, FallsIntoAHoleOneCellWideAndHopsOut) {
    for (bool hasRoof : {false, true}) {
        Yard yard({hasRoof ? "###########" : "           ", "P          ", "##### #####", "###########"});
        for (DirectionEnum side : {Right, Left}) {
            for (float from = 0; from < 0.1f; from += 0.02f) {
                yard.Respawn({side == Right ? from : 10 - from, 2});
                yard.Hold(side, 2.3);
                ASSERT_EQ(yard.Cell(), Vector2Int(5, 1));
            }
            yard.PressJump();
            yard.Run(1);
            EXPECT_EQ(yard.Cell().Y, 2) << hasRoof;
        }
    }
}

TEST(PlayerMoves, JumpsATenthOfASecondAfterTheEdgeButNotMuchLater) {
    for (auto [delay, canJump] : {std::pair{0.1, true}, {0.2, false}}) {
        Yard yard(RowsWithPit(4, 0));
        yard.Respawn({3, 6});
        yard.Hold(Right);
        while (yard.Position().X < 6.5f) yard.Run(0.02);
        yard.Run(delay);
        yard.PressJump();
        yard.Run(0.04);
        EXPECT_EQ(yard.State() == PlayerStateEnum::Jumping, canJump) << delay;
    }
}

TEST(PlayerMoves, FallsFourCellsUnhurtEvenOutOfAJump) {
    struct Case {
        int Depth;
        bool Jumps;
        bool Dies;
    };
    for (const Case& fall : {Case{4, false, false}, {4, true, false}, {7, false, true}}) {
        std::vector<std::string> rows{"P  ", "###"};
        for (int i = 1; i < fall.Depth; ++i) rows.push_back("###");
        rows.push_back("############");
        Yard yard(rows);
        float height = -1;
        auto subscription = yard.Character().CharacterEvent.Subscribe([&](const auto& event) {
            if (auto* land = dynamic_cast<const LandEvent*>(event.get())) height = land->Height;
        });
        yard.Hold(Right, 0.35);
        if (fall.Jumps) yard.PressJump();
        yard.Run(2);
        // A jump lifts him by 1.2 cells.
        EXPECT_NEAR(height, static_cast<float>(fall.Depth) + (fall.Jumps ? 1.2f : 0), 0.3f);
        EXPECT_EQ(yard.Character().IsDead.Value(), fall.Dies) << fall.Depth;
    }
}

TEST(PlayerMoves, FallsAndJumpsFreelyAlongWalls) {
    Yard yard({"#  #", "#P #", "#  #", "#  #", "####"});
    for (DirectionEnum side : {Left, Right}) {
        yard.Respawn({1, 3});
        yard.Hold(side, 0.5);
        EXPECT_NEAR(yard.Position().Y, 0.92f, 0.02f);
        yard.PressJump();
        yard.Run(0.2);
        EXPECT_GT(yard.Position().Y, 1.6f);
        yard.Run(1);
    }
}

TEST(PlayerMoves, DigsDownAndSidewaysAndMovesIntoTheHole) {
    Yard yard({"#P  #", "#===#", "#===#", "#####"});
    double startTime = Clocks::Current().Now();
    yard.Hold(Down);
    while (yard.HasTile({1, 1}) && Clocks::Current().Now() < startTime + 5) yard.Run(0.02);
    // Only the first tile needs preparation. The second disappears after three quarters of its dig.
    const DigSettings& dig = *yard.Settings->DigSettings;
    EXPECT_NEAR(Clocks::Current().Now() - startTime, dig.DigPreparationDelay + 1.75 * dig.DigTime(), 0.15);
    yard.Hold(Nowhere, 1);
    EXPECT_EQ(yard.Cell(), Vector2Int(1, 1));
    yard.Hold(Right, dig.SidePreparationDelay + dig.DigTime() + 0.07);
    yard.Hold(Nowhere, 0.5);
    EXPECT_FALSE(yard.HasTile({2, 1}));
    EXPECT_TRUE(yard.HasTile({3, 1}));
    EXPECT_EQ(yard.Cell(), Vector2Int(2, 1));
    EXPECT_EQ(yard.Errors, "");
}

TEST(PlayerMoves, GoesToTheMiddleOfATileBeforeHeDigsDown) {
    Yard yard({"#P  #", "#===#", "#####"});
    yard.Respawn({1.35f, 2});
    yard.Hold(Down, 2);
    EXPECT_EQ(yard.Cell(), Vector2Int(1, 1));
    // The tile may be gone by the time he gets there.
    CTile& secondTile = *yard.Tiles.at({2, 1});
    yard.Respawn({2.35f, 2});
    yard.Hold(Down, 0.06);
    secondTile.State.Set(secondTile.State.Value().WithStage(TileStageEnum::Digged));
    secondTile.Collider->SetEnabled(false);
    yard.Run(0.7);
    EXPECT_EQ(yard.Cell(), Vector2Int(2, 1));
}

TEST(PlayerMoves, DigsSidewaysOnlyFromFirmGround) {
    for (char ground : {'#', '-'}) {
        Yard yard({"P =", std::string(3, ground)});
        yard.Hold(Right, 2);
        EXPECT_EQ(yard.HasTile({2, 1}), ground == '-');
    }
}

TEST(PlayerMoves, LeavesATileAloneIfThePlayerLetsGoInTime) {
    Yard yard({"#P #", "#==#", "####"});
    yard.Hold(Down, yard.Settings->DigSettings->DigPreparationDelay - 0.04);
    EXPECT_EQ(yard.State(), PlayerStateEnum::Dig);
    yard.Hold(Nowhere, 2);
    EXPECT_TRUE(yard.HasTile({1, 1}));
    EXPECT_EQ(yard.State(), PlayerStateEnum::Idle);
}

TEST(PlayerMoves, JumpsOntoAStepThatHeHasRunAgainst) {
    Yard yard({"    ", "    ", "P ==", "####"});
    yard.Hold(Right);
    for (int i = 0; i < 100 && yard.State() != PlayerStateEnum::Dig; ++i) yard.Run(0.02);
    yard.Run(yard.Settings->DigSettings->SidePreparationDelay - 0.1);
    yard.PressJump();
    yard.Run(0.8);
    EXPECT_EQ(yard.Cell().Y, 2);
    EXPECT_TRUE(yard.HasTile({2, 1}));
}

TEST(PlayerMoves, JumpsOutOfTheHoleIfAskedShortlyBeforeHeIsThrough) {
    for (bool isLatePress : {true, false}) {
        Yard yard({"#P #", "#==#", "####"});
        const DigSettings& dig = *yard.Settings->DigSettings;
        yard.Hold(Down, dig.DigPreparationDelay + 0.1);
        yard.Hold(Nowhere, isLatePress ? dig.DigTime() - 0.3 : 0);
        yard.PressJump();
        bool hasJumped = false;
        for (int step = 0; step < 50; ++step) {
            yard.Run(0.02);
            hasJumped |= yard.State() == PlayerStateEnum::Jumping;
        }
        EXPECT_FALSE(yard.HasTile({1, 1}));
        EXPECT_EQ(hasJumped, isLatePress);
    }
}

TEST(PlayerMoves, ReportsTilesThatHeCannotDig) {
    Yard yard({"#P#", "###"});
    std::vector<DirectionEnum> refusedDirections;
    auto subscription = yard.Character().CharacterEvent.Subscribe([&](const auto& event) {
        auto* refusal = dynamic_cast<const UnableToDigEvent*>(event.get());
        if (refusal && (refusedDirections.empty() || refusedDirections.back() != refusal->Dir))
            refusedDirections.push_back(refusal->Dir);
    });
    yard.Hold(Down, 0.1);
    yard.Hold(Right, 0.3);
    EXPECT_EQ(refusedDirections, (std::vector{Down, Right}));
}

TEST(PlayerMoves, SlidesPastTheCornerOfARoofUnlessHisMiddleIsWellBelowIt) {
    constexpr float HalfWidth = 0.28f;
    // `overlap` is how far the roof reaches over him. He still slides past if the roof's edge is up to 0.08
    // cells beyond his middle.
    for (auto [overlap, slidesPast] : {std::pair{0.1f, true}, {0.2f, true}, {0.34f, true}, {0.4f, false}}) {
        Yard yard({"          ", "          ", "    #     ", " P        ", "##########"});
        yard.Respawn({3.5f - HalfWidth + overlap, 1});
        const Vector2 start = yard.Position();
        yard.PressJump();
        float highestRise = 0;
        for (int step = 0; step < 50; ++step) {
            yard.Run(0.02);
            highestRise = std::max(highestRise, yard.Position().Y - start.Y);
        }
        EXPECT_EQ(highestRise > 1.1f, slidesPast) << overlap << ": " << highestRise;
        EXPECT_NEAR(yard.Position().X, slidesPast ? 3.5f - HalfWidth : start.X, 0.05f);
    }
}

// Adds a spring that launches Pelko when he falls onto the floor between `leftX` and `rightX`.
static void AddSpring(Yard& yard, float leftX, float rightX, float velocity) {
    SceneObject& spring = yard.GetWorld().Scene().AddChild("Spring");
    spring.SetPosition({(leftX + rightX) / 2, 0.51f});
    auto& topCollider = spring.Add<BoxCollider>();
    topCollider.SetSize({rightX - leftX, 0.16f});
    topCollider.SetTrigger(true);
    spring.Add<BouncingPlatform>().BounceVelocity = velocity;
}

// How fast a trampoline and an enemy's head launch him, in cells per second.
constexpr float TrampolineVelocity = 8.2f, EnemyHeadVelocity = 5;

TEST(PlayerMoves, FliesFromATrampolineNeitherLowerNorHigherIfThePlayerJumpsAsWell) {
    Yard yard({" P          ", "############"});
    AddSpring(yard, -1, 11, TrampolineVelocity);
    // Drops him onto the trampoline and returns how high it throws him. The player presses jump at step
    // `firstPress`, then every `pressPeriod` steps.
    auto measureHighestY = [&](DirectionEnum side, int firstPress, int pressPeriod) {
        yard.Respawn({1, 3});
        yard.Hold(side);
        float height = 0;
        bool isThrown = false;
        for (int step = 0; step < 90; ++step) {
            if (step >= firstPress && (step - firstPress) % pressPeriod == 0) yard.PressJump();
            const float previousY = yard.Position().Y;
            yard.Run(0.02);
            isThrown |= yard.Position().Y > previousY;
            if (isThrown) height = std::max(height, yard.Position().Y);
        }
        return height;
    };
    constexpr int Never = 1000;
    for (DirectionEnum side : {Nowhere, Right}) {
        const float heightWithoutJumps = measureHighestY(side, Never, Never);
        EXPECT_GT(heightWithoutJumps, 4);
        for (int firstPress = 0; firstPress < 80; ++firstPress) {
            for (int pressPeriod : {7, Never})
                EXPECT_NEAR(measureHighestY(side, firstPress, pressPeriod), heightWithoutJumps, 0.05f)
                    << firstPress;
        }
    }
}

TEST(PlayerMoves, JumpsAgainAsSoonAsHisFlightFromATrampolineIsOver) {
    Yard yard({"                #######", "", "P", std::string(23, '#')});
    AddSpring(yard, -1, 2, TrampolineVelocity);
    AddSpring(yard, 2.5f, 7, EnemyHeadVelocity);
    AddSpring(yard, 11, 14, TrampolineVelocity);
    // Returns where he jumps if the player presses jump `distance` cells to the right of `start`, and holds
    // the button. (99, 0) if he never jumps.
    auto measureJumpPosition = [&yard](Vector2 start, float distance) {
        yard.Respawn(start);
        yard.Hold(Right);
        while (yard.Position().X < start.X + distance) yard.Run(0.02);
        auto jump = MakeHeld<JumpInputCommand>();
        yard.Buttons.Command.Set(jump);
        for (int step = 0; step < 100 && yard.State() != PlayerStateEnum::Jumping; ++step) {
            jump->KeepAlive();
            yard.Run(0.02);
        }
        return yard.State() == PlayerStateEnum::Jumping ? yard.Position() : Vector2(99, 0);
    };
    for (float height = 2; height < 3; height += 0.1f) {
        EXPECT_LT(measureJumpPosition({0, height}, 4).X, 7) << "on the way up from a head: " << height;
        EXPECT_GT(measureJumpPosition({12, height}, 3.2f).Y, 3.5f)
            << "on ground just below the top: " << height;
    }
}
