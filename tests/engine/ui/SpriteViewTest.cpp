/*
 * Renders one frame offscreen and reads single pixels of the screenshot to find out where a sprite
 * in a canvas is visible and in which colour. The canvas comes from JSON, but its sprite is set in
 * code, which has to happen before the single step of the loop. The pixels are all read from the
 * row through the middle of the screen.
 */
#include "engine/data/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"

#include <gtest/gtest.h>

using namespace Engine;

// A sprite two units wide is in the middle of a canvas, and a mask shows only its left half. The camera must
// not draw the sprite too: at 100 times its size, it would fill the screen.
TEST(SpriteView, ShowsSpritesOnACanvas) {
    Assets content("assets");
    Window screen(Window::Kind::Offscreen, {.Size = {1280, 720}});
    Loop game(Workers::Mode::Repeatable);
    Container services;
    auto& camera = game.GetWorld().Scene().AddChild("Camera").Add<Camera>();
    camera.Background = Color::Black();
    SceneObject& canvas = Template(Json::Parse(R"({"Components": [{"Type": "Canvas"}], "Children": [
            {"Name": "Half", "Components": [{"Type": "UiRect", "AnchoredPosition": [-100, 0], "SizeDelta": [200, 400]},
                {"Type": "UiMask"}], "Children": [
                {"Name": "Stage", "Scale": [100, 100], "Components": [
                    {"Type": "UiRect", "AnchoredPosition": [100, 0]}, {"Type": "SpriteView", "Color": "#00ff00"}],
                    "Children": [{"Name": "Figure", "Components": [{"Type": "SortingGroup"}, {"Type": "SpriteRenderer"}]}]}
            ]}]})"))
                              .Instantiate(game.GetWorld().Scene(), services);
    auto white = Texture::Create(2, 2, std::vector<std::uint8_t>(16, 255).data());
    // At one pixel per unit, the texture of 2 by 2 pixels is 2 units wide. The scale of 100 makes
    // that 200, from x = 540 to 740.
    canvas.Find("Half/Stage/Figure")->Get<SpriteRenderer>()->Sprite =
        std::make_shared<Sprite>(white, Vector2{0.5f, 0.5f}, 1.0f);
    game.Step(0.02);
    Bitmap picture = screen.TakeScreenshot();
    auto greenAt = [&](int x) { return static_cast<int>(picture.At(x, 360)[1]); };
    // The mask spans x = 440 to 640. So 530 is in the mask but beside the sprite, 550 and 630 are
    // in both, and 650 is on the sprite but outside the mask.
    EXPECT_EQ(greenAt(530), 0);
    EXPECT_EQ(greenAt(550), 255);
    EXPECT_EQ(greenAt(630), 255);
    EXPECT_EQ(greenAt(650), 0);
    // The texture is white, so red would show up here if the sprite were drawn without its green
    // tint.
    EXPECT_EQ(picture.At(630, 360)[0], 0);
}
