/*
 * Checks how many particles live, where they fly and how they look, by stepping a repeatable loop
 * and measuring the pixels of an offscreen window. The fixture gives each test a stopped system
 * with no speed and a white sprite. A test sets the fields it needs, calls Play or Emit, lets time
 * pass with Run, and compares Count or DrawnArea with values worked out by hand. Run and DrawnArea
 * both step the game, so both age the particles.
 */
#include "engine/animation/ParticleSystem.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// The camera shows ten units on a hundred pixels, with (0, 0) in the middle.
struct ParticleSystemTest : testing::Test {
    ParticleSystemTest() {
        Game.GetWorld().Scene().AddChild("Camera").Add<Camera>();
        std::uint8_t white[4] = {255, 255, 255, 255};
        Dust.Sprites = {std::make_shared<Sprite>(Texture::Create(1, 1, white), Vector2{0.5f, 0.5f}, 1.0f)};
        Dust.Stop();
        Dust.Speed = 0;
    }
    void Run(float seconds, float frame = 0.1f) {
        // Rounds the number of frames, as a quotient like 0.4f / 0.1f may fall just short of 4 and
        // lose one.
        for (int i = 0; i < std::lround(seconds / frame); ++i) Game.Step(frame);
    }
    // Returns the area that isn't black after the next frame.
    Rect DrawnArea() {
        // A frame this short draws the particles practically where they are.
        Game.Step(1e-6);
        Bitmap picture = Screen.TakeScreenshot();
        // The corners start out swapped, so that the first bright pixel sets both.
        Vector2 min{5, 5}, max{-5, -5};
        for (int y = 0; y < 100; ++y) {
            for (int x = 0; x < 100; ++x) {
                if (picture.At(x, y)[0] < 10) continue;
                // Rows count downwards, so pixel (50, 49) covers 0 to 0.1 on both axes.
                min = {std::min(min.X, x / 10.0f - 5), std::min(min.Y, 4.9f - y / 10.0f)};
                max = {std::max(max.X, x / 10.0f - 4.9f), std::max(max.Y, 5 - y / 10.0f)};
            }
        }
        return Rect::MinMax(min, max);
    }

    // The order matters: DustObject is made from Game, and Dust from DustObject.
    Window Screen{Window::Kind::Offscreen, {.Size = {100, 100}}};
    Loop Game{Workers::Mode::Repeatable};
    SceneObject& DustObject = Game.GetWorld().Scene().AddChild("Dust");
    ParticleSystem& Dust = DustObject.Add<ParticleSystem>();
};

TEST_F(ParticleSystemTest, ParticlesAreBornByRateAndBurstUpToTheLimit) {
    Dust.Rate = 20;
    Dust.Burst = 5;
    Dust.Life = 1;
    Dust.Duration = 0.5f;
    Dust.Play();
    EXPECT_EQ(Dust.Count(), 5);
    Run(0.4f);
    EXPECT_EQ(Dust.Count(), 13);
    Run(0.4f);
    EXPECT_FALSE(Dust.IsPlaying());
    EXPECT_EQ(Dust.Count(), 15);
    // The burst's particles have lived for their one second; the others disappear one by one.
    Run(0.4f);
    EXPECT_NEAR(Dust.Count(), 6, 1);
    Run(0.5f);
    EXPECT_EQ(Dust.Count(), 0);

    Dust.Duration = 0;
    // Twenty births a second with a life of one second would make 20 particles, so the limit
    // decides.
    Dust.Limit = 12;
    Dust.StartsFull = true;
    Dust.Play();
    EXPECT_EQ(Dust.Count(), 12);
    Dust.Clear();
    Dust.Stop();
    Run(0.3f);
    Dust.Emit(3);
    EXPECT_EQ(Dust.Count(), 3);
}

// The height is 4 * t - 2 * t * t, which is 0 again after two seconds, and the way to the right is
// t * t / 2 = 2. Simply adding up the speed in frames of 0.25 seconds would give 2.25 instead.
TEST_F(ParticleSystemTest, ParticlesFlyTheSameWayAtAnyFrameRate) {
    Dust.Life = 3;
    Dust.Speed = 4;
    Dust.Direction = 90;
    Dust.Gravity = {1, -4};
    for (float frame : {0.02f, 0.25f}) {
        Dust.Clear();
        Dust.Emit(1);
        Run(2, frame);
        // Thrown upwards, the particle is back at its original height.
        Rect drawn = DrawnArea();
        EXPECT_NEAR(drawn.Center().X, 2, 0.06f);
        EXPECT_NEAR(drawn.Center().Y, 0, 0.06f);
    }
}

TEST_F(ParticleSystemTest, ParticlesFillTheirSourceAndCanStayBehind) {
    Dust.Life = 10;
    Dust.Size = 0.2f;
    Dust.Limit = 1000;
    Dust.Source = {0, -1, 4, 2};
    Dust.Emit(500);
    auto expectDrawn = [this](const Rect& expected) {
        Rect drawn = DrawnArea();
        // Half a particle (0.1) may stick out of the source, and a pixel is another 0.1 wide.
        EXPECT_NEAR(drawn.X, expected.X, 0.21f);
        EXPECT_NEAR(drawn.Y, expected.Y, 0.21f);
        EXPECT_NEAR(drawn.Max().X, expected.Max().X, 0.21f);
        EXPECT_NEAR(drawn.Max().Y, expected.Max().Y, 0.21f);
    };
    expectDrawn({0, -1, 4, 2});
    DustObject.SetPosition({-4, 3});
    expectDrawn({-4, 2, 4, 2});

    // Even if the system flies far within one frame, it leaves an even trail.
    Dust.Clear();
    Dust.Source = {};
    Dust.StaysBehind = true;
    // In 0.1 seconds, this gives 40 particles over 8 units. That is one every 0.2 units, just
    // their size, so the row of pixels checked below has no gap.
    Dust.Rate = 400;
    Dust.Play();
    DustObject.SetPosition({4, 3});
    Run(0.1f);
    Dust.Stop();
    // Moves the system away, to show that the trail stays.
    DustObject.SetPosition({0, -4});
    expectDrawn({-4, 2.9f, 8, 0.2f});
    Bitmap picture = Screen.TakeScreenshot();
    for (int x = 12; x < 90; ++x) EXPECT_GT(picture.At(x, 20)[0], 0) << x;
}

TEST_F(ParticleSystemTest, ParticlesAreDrawnUntilTheyAreFullyOutOfView) {
    struct Case {
        float Scale;
        float Size;
        float Growth;
        bool StaysBehind;
    };
    // Scale, size and growth multiply to 4 in each case, but through different factors. The
    // particle's left edge is at 6.5 - 2 = 4.5, half a unit inside the view.
    for (auto [scale, size, growth, staysBehind] :
         {Case{1, 1, 4, false}, Case{0.25f, 16, 1, false}, Case{4, 1, 1, true}}) {
        DustObject.SetPosition({6.5f, 0});
        DustObject.SetLocalScale({scale, scale});
        Dust.Clear();
        Dust.Size = size;
        Dust.SizeOverLife = Curve::Line(0, growth, 1, growth);
        Dust.StaysBehind = staysBehind;
        Dust.Emit(1);
        // Each particle is four units wide, with its middle out of view at 6.5.
        EXPECT_NEAR(DrawnArea().X, 4.5f, 0.11f) << scale;
    }
}

TEST_F(ParticleSystemTest, ParticlesGrowAndFadeOverTheirLife) {
    Dust.Life = 2;
    Dust.SizeOverLife = Curve::Line(0, 0, 1, 4);
    Dust.ColorsOverLife = {Color::White(), {1, 0, 0, 1}, {0, 1, 0, 1}};
    // Opacity stays at 1 for the first half of the life. At 1.5 of 2 seconds it is 0.5, so red and
    // green each show 255 * 0.5 * 0.5, about 64.
    Dust.OpacityOverLife = Curve::Line(0.5f, 1, 1, 0);
    Dust.Emit(1);
    auto middleColor = [this] {
        Bitmap picture = Screen.TakeScreenshot();
        const std::uint8_t* p = picture.At(50, 50);
        return std::vector<int>{p[0], p[1], p[2]};
    };
    Run(1);
    EXPECT_NEAR(DrawnArea().Width, 2, 0.11f);
    EXPECT_EQ(middleColor(), (std::vector{255, 0, 0}));
    Run(0.5f);
    // Halfway from red to green, at half opacity.
    EXPECT_NEAR(middleColor()[0], 64, 2);
    EXPECT_NEAR(middleColor()[1], 64, 2);
}

}  // namespace
