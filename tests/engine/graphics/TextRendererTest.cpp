/*
 * Draws one text in an offscreen window and checks the pixels: red ones must be centred on the
 * object and as high as expected. The 200 pixels of the screen show 10 units, so places in a
 * screenshot can be compared with places in the scene. The count of drawn items then shows that a
 * text outside the view is skipped.
 */
#include "engine/data/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/TextRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(TextRenderer, ShowsItsTextAroundItsObject) {
    Assets content("assets");
    Window screen(Window::Kind::Offscreen, {.Size = {200, 200}});
    Loop game(Workers::Mode::Repeatable);
    SceneObject& scene = game.GetWorld().Scene();
    scene.AddChild("Camera").Add<Camera>();
    SceneObject& object = scene.AddChild("Sign");
    object.SetLocalPosition({2, 3});
    auto& sign = object.Add<TextRenderer>();
    sign.Style.Size = 1;
    sign.Color = {1, 0, 0, 1};
    sign.Text = "Hi";

    // Draws a frame and returns the area that is red, in units.
    auto redArea = [&] {
        game.Step(0.02);
        Bitmap screenshot = screen.TakeScreenshot();
        // The limits start the wrong way round, so a picture without red gives a width of -100 -
        // 100 = -200.
        Vector2 min{100, 100}, max{-100, -100};
        for (int y = 0; y < 200; ++y) {
            for (int x = 0; x < 200; ++x) {
                if (screenshot.At(x, y)[0] < 200) continue;
                // Rows count downwards, so y is flipped: pixel (140, 40) becomes (2, 3).
                Vector2 position{static_cast<float>(x) / 20 - 5, 5 - static_cast<float>(y) / 20};
                min = {std::min(min.X, position.X), std::min(min.Y, position.Y)};
                max = {std::max(max.X, position.X), std::max(max.Y, position.Y)};
            }
        }
        return Rect::MinMax(min, max);
    };
    Rect textArea = redArea();
    EXPECT_NEAR(Distance(textArea.Center(), {2, 3}), 0, 0.15f);
    EXPECT_NEAR(textArea.Height, 0.7f, 0.12f);
    // At half opacity, no pixel is red enough, and the area's width stays negative.
    sign.Color.A = 0.5f;
    EXPECT_LT(redArea().Width, 0);
    EXPECT_EQ(game.GetWorld().System<RenderSystem>().DrawnItemCount(), 1);
    object.SetLocalPosition({50, 3});
    game.Step(0.02);
    EXPECT_EQ(game.GetWorld().System<RenderSystem>().DrawnItemCount(), 0);
}
