/*
 * Checks the formulas behind movement against values worked out by hand: easing, curves through
 * keys, and smooth damping of numbers, vectors and angles. The functions are called directly, so
 * no scene or frame is needed.
 */
#include "engine/animation/Curve.h"
#include "engine/animation/Ease.h"
#include "engine/animation/SmoothDamp.h"

#include <array>
#include <limits>

#include <gtest/gtest.h>

using namespace Engine;

TEST(Ease, EachKindRunsFromZeroToOne) {
    struct Case {
        Ease Kind;
        float Half;
    };
    // The back and elastic kinds may leave the range from 0 to 1 on their way, as 1.0876975 and
    // -0.0876975 show.
    for (const Case& c :
         {Case{Ease::Linear, 0.5f}, Case{Ease::OutSine, 0.70710677f}, Case{Ease::InQuad, 0.25f},
          Case{Ease::OutQuad, 0.75f}, Case{Ease::InCubic, 0.125f}, Case{Ease::OutQuart, 0.9375f},
          Case{Ease::OutCirc, 0.8660254f}, Case{Ease::OutExpo, 0.96875f}, Case{Ease::OutBack, 1.0876975f},
          Case{Ease::InBack, -0.0876975f}, Case{Ease::OutElastic, 1.015625f}, Case{Ease::InOutBack, 0.5f}}) {
        EXPECT_NEAR(EasedProgress(c.Kind, 0.5f), c.Half, 1e-5f) << EnumText(c.Kind);
    }
    // The tolerance leaves room for steep starts: `OutCirc` is already at about 0.014 here.
    for (Ease ease : EnumValues<Ease>()) {
        EXPECT_NEAR(EasedProgress(ease, 0.0001f), 0, 0.02f) << EnumText(ease);
        EXPECT_NEAR(EasedProgress(ease, 0.9999f), 1, 0.02f) << EnumText(ease);
    }
}

TEST(Curve, PassesItsKeysAndKeepsItsEnds) {
    // The keys are given in the wrong order on purpose. With flat slopes, a quarter of the way
    // gives 1 - (3 * 0.25² - 2 * 0.25³) = 0.84375. Beyond the ends, the nearest key's value holds.
    Curve fall({{2, 0, 0, 0}, {0, 1, 0, 0}});
    for (auto [time, value] : {std::pair{-1.0f, 1.0f}, {0, 1}, {0.5f, 0.84375f}, {1, 0.5f}, {2, 0}, {9, 0}}) {
        EXPECT_FLOAT_EQ(fall.Evaluate(time), value) << time;
    }
    EXPECT_FLOAT_EQ(Curve::Line(1, 2, 3, 6).Evaluate(1.5f), 3);
    // An infinite slope makes a step: the value stays at 1 until the next key is reached.
    float step = std::numeric_limits<float>::infinity();
    EXPECT_EQ(Curve({{0, 1, 0, step}, {1, 5, step, 0}}).Evaluate(0.9f), 1);
    EXPECT_EQ(Curve().Evaluate(1), 0);

    FieldContext context;
    Curve read;
    // The short key [0, 1] gets slopes of 0.
    FieldKind<Curve>::Read(read, Json::Parse("[[0, 1], [2, 0, 0, 0]]"), context);
    EXPECT_EQ(read, fall);
}

TEST(SmoothDamp, SettlesWithoutPassingItsTarget) {
    float value = 0, velocity = 0, previous = 0;
    for (int i = 0; i < 200; ++i, previous = value) {
        // `velocity` is updated by each call and must be handed on to the next. Ten steps of 0.02
        // s make up the smooth time of 0.2 s.
        value = SmoothDamp(value, 1, velocity, 0.2f, 0.02f);
        ASSERT_GE(value, previous);
        ASSERT_LE(value, 1);
        // 0.6 of the way after the smooth time, and nearly all of it after three times as long.
        if (i == 9) {
            EXPECT_NEAR(value, 0.6f, 0.05f);
        }
        if (i == 29) {
            EXPECT_GT(value, 0.97f);
        }
    }
    EXPECT_FLOAT_EQ(value, 1);
    EXPECT_NEAR(velocity, 0, 1e-5f);

    Vector2 vectorVelocity;
    Vector2 moved = SmoothDamp(Vector2{0, 0}, Vector2{3, 4}, vectorVelocity, 0.2f, 0.02f);
    float scalarVelocity = 0;
    // The way from (0, 0) to (3, 4) is 5 long, so the vector must move as far as a number going
    // from 0 to 5.
    EXPECT_NEAR(moved.Length(), SmoothDamp(0, 5, scalarVelocity, 0.2f, 0.02f), 1e-5f);
}

TEST(SmoothDamp, TurnsTheShorterWay) {
    float velocity = 0;
    EXPECT_GT(SmoothDampAngle(350, 10, velocity, 0.2f, 0.02f), 350);
    // Half a turn counts as positive both ways, and full turns drop out: 725 is 2 * 360 + 5.
    for (auto [from, to, delta] :
         {std::array{350.0f, 10.0f, 20.0f}, {10, 350, -20}, {0, 180, 180}, {0, -180, 180}, {0, 725, 5}}) {
        EXPECT_EQ(DeltaAngle(from, to), delta) << from << " to " << to;
    }
}
