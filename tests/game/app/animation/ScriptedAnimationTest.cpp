/*
 * Checks animations that are computed by components rather than played from clips. Each test
 * creates objects from a JSON template, lets them start with a step of zero seconds, and then
 * compares positions, scales or angles after known times.
 */
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "game/app/animation/ScriptedAnimation.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct ScriptedAnimationTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    Container Services;

    SceneObject& CreateObject(const char* json) {
        return Template(Json::Parse(json)).Instantiate(Game.GetWorld().Scene(), Services);
    }
    void Run(double seconds) {
        // An eighth of a second is exact in binary, so the steps add up without rounding: Run(1)
        // takes exactly eight.
        for (double t = 0; t < seconds; t += 0.125) Game.Step(0.125);
    }
};

}  // namespace

TEST_F(ScriptedAnimationTest, MastersLeadTheirFollowers) {
    SceneObject& sign =
        CreateObject(R"({"Components": [{"Type": "ScalePulse", "Period": 2, "Target": {"x": 3, "y": 3},
                                                 "RandomizeStart": false}],
        "Children": [{"Name": "Lamp", "Position": {"x": 5, "y": 0, "z": 0}, "Components":
            [{"Type": "LinearSwing", "Period": 99, "Extent": 2, "MasterAnimation": ".."}]}]})");
    SceneObject& lamp = sign.Child(0);
    Game.Step(0);
    float start = lamp.LocalPosition().X;
    // An extent of 2 reaches 1 to each side of 5, so the lamp starts at either 4 or 6.
    EXPECT_EQ(std::abs(start - 5), 1);
    Run(1);
    EXPECT_EQ(sign.LocalScale(), Vector2(3, 3));
    // Half of the master's period of 2 s has passed, so a lamp that started at 4 is now at 6. With
    // its own period of 99 s it would hardly have moved.
    EXPECT_FLOAT_EQ(lamp.LocalPosition().X, 10 - start);
    Run(1);
    EXPECT_EQ(sign.LocalScale(), Vector2(1, 1));
    EXPECT_FLOAT_EQ(lamp.LocalPosition().X, start);
    // The master must go on without its follower.
    lamp.DestroyNow();
    Run(1);
    EXPECT_EQ(sign.LocalScale(), Vector2(3, 3));
}

TEST_F(ScriptedAnimationTest, WobblesInTheMiddleOfAPeriod) {
    SceneObject& arrow =
        CreateObject(R"({"Rotation": 10, "Components": [{"Type": "RotationPunch", "FullPeriod": 2,
        "PunchPeriod": 1, "PunchAngle": 30, "RandomizeStart": false, "UpdateType": "Unscaled"}]})");
    // Scaled time stands still from here on, so the arrow can only move by unscaled time.
    Game.Time().SetTimeScale(0);
    Game.Step(0);
    // The angle every quarter of a second. The wobble lasts from 0.5 to 1.5 s, 15 degrees to each side.
    for (float expected : {10, 10, 10, 25, -5, 25, 10}) {
        // The angle is read before time moves on: 10 + 15 = 25 at 0.75 s, 10 - 15 = -5 at 1 s, 25
        // again at 1.25 s, and back to 10 at 1.5 s.
        EXPECT_NEAR(arrow.LocalRotation(), expected, 1e-3f);
        Run(0.25);
    }
}

TEST_F(ScriptedAnimationTest, StartsAtARandomPointOfItsCycle) {
    std::vector<float> angles;
    for (int i = 0; i < 8; ++i) {
        SceneObject& plant =
            CreateObject(R"({"Components": [{"Type": "WindAngularSwing", "MaxPauseTime": 0}]})");
        Game.Step(0);
        angles.push_back(plant.LocalRotation());
        EXPECT_GE(angles.back(), 0);
        EXPECT_LE(angles.back(), 7);
    }
    // No time passes in this test, so a difference must come from the starting points.
    EXPECT_NE(angles.front(), angles.back());
}
