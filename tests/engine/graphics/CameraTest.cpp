/*
 * Draws small scenes into an offscreen window and checks the colours of single pixels. A test
 * builds its scene with Add and AddBox, and ColorsAt then steps the game one frame, takes a
 * screenshot and turns the chosen points into a string of letters. Changes to the scene therefore
 * show only in the next ColorsAt or Step. The tests cover sorting, masks, several cameras, the
 * sky, lines and resizing the window.
 */
#include "engine/graphics/Camera.h"
#include "engine/graphics/Drawable.h"
#include "engine/graphics/LineDrawing.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Loop.h"
#include "tests/engine/graphics/PureColors.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// A line round a corner.
class CornerLine : public ComponentOf<CornerLine, Drawable> {
public:
    void Draw(const DrawPass& pass) override {
        // The bend is a right angle at (4, 0), which makes the join on its outer side visible to
        // the test.
        constexpr Vector2 Points[] = {{-4, 0}, {4, 0}, {4, 4}};
        DrawLine(pass.Queue, MakeDrawOptions(pass), Points,
                 {.StartWidth = 1, .EndWidth = 1, .StartColor = Green, .EndColor = Green},
                 Object().LocalToWorld());
    }
};

// The view is 10 units wide and high, on 100 × 100 pixels, with (0, 0) in the middle.
struct CameraTest : testing::Test {
    // One white pixel, one unit wide and centred on its object. A box's scale is therefore its
    // size in units, and its colour shows unchanged.
    CameraTest() {
        std::uint8_t white[4] = {255, 255, 255, 255};
        Square = std::make_shared<Sprite>(Texture::Create(1, 1, white), Vector2{0.5f, 0.5f}, 1.0f);
    }
    // The position is relative to the parent, or to the scene if there is none.
    SceneObject& Add(const char* name, Vector2 position, SceneObject* parent = nullptr) {
        SceneObject& object = (parent ? *parent : Game.GetWorld().Scene()).AddChild(name);
        object.SetLocalPosition({position, 0});
        return object;
    }
    SpriteRenderer& AddBox(Vector2 position, Vector2 size, const Color& color, int order,
                           SceneObject* parent = nullptr) {
        SceneObject& object = Add("Box", position, parent);
        object.SetLocalScale(size);
        auto& box = object.Add<SpriteRenderer>();
        box.Sprite = Square;
        box.Color = color;
        box.SortingOrder = order;
        return box;
    }
    // Draws a frame and returns the colours at places in the world: "r", "g", "b", "." for black, else "?".
    std::string ColorsAt(std::initializer_list<Vector2> positions) {
        Game.Step(0.02);
        Bitmap screenshot = Screen.TakeScreenshot();
        std::string colors;
        for (Vector2 position : positions) {
            // One unit is 10 pixels, and rows count down from the top, so y is turned over. The
            // point (-2, 0) is read at column 30, row 50.
            const std::uint8_t* pixel = screenshot.At(static_cast<int>((position.X + 5) * 10),
                                                      static_cast<int>((5 - position.Y) * 10));
            // Red counts 1, green 2 and blue 4, so the sum picks the letter: pure green gives 2,
            // which is "g". Mixtures give "?".
            int color = (pixel[0] > 200) + (pixel[1] > 200) * 2 + (pixel[2] > 200) * 4;
            colors += ".rg?b???"[color];
        }
        return colors;
    }

    Window Screen{Window::Kind::Offscreen, {.Size = {100, 100}}};
    Loop Game{Workers::Mode::Repeatable};
    // Add uses Game, so this member has to be declared after it.
    Camera& MainCamera = Add("Camera", {}).Add<Camera>();
    std::shared_ptr<Sprite> Square;
};

TEST_F(CameraTest, SortingGroupsStayTogetherWhileObjectsComeAndGo) {
    SceneObject& hero = Add("Hero", {});
    auto& group = hero.Add<SortingGroup>();
    SceneObject& arm = Add("Arm", {}, &hero);
    // Within the group, this order of 100 counts only among the hero's own parts. Against the
    // wall, the group's order of 0 loses to 1.
    AddBox({}, {2, 2}, Red, 100, &arm);
    SpriteRenderer& wall = AddBox({}, {2, 2}, Green, 1);
    EXPECT_EQ(ColorsAt({{0, 0}}), "g");
    group.SortingOrder = 2;
    EXPECT_EQ(ColorsAt({{0, 0}}), "r");
    group.SortingOrder = 0;
    // Without the group, the red box competes with its own order again, and 100 beats 1.
    group.SetEnabled(false);
    EXPECT_EQ(ColorsAt({{0, 0}}), "r");
    group.SetEnabled(true);
    EXPECT_EQ(ColorsAt({{0, 0}}), "g");
    // Outside the group, the red box's own sorting order of 100 is compared with the wall's.
    arm.SetParent(Game.GetWorld().Scene());
    EXPECT_EQ(ColorsAt({{0, 0}}), "r");
    arm.SetActive(false);
    EXPECT_EQ(ColorsAt({{0, 0}}), "g");
    arm.SetActive(true);
    arm.SetParent(hero);
    // The arm is the hero's child again, so it goes too, and with the wall gone only the
    // background is left.
    hero.Destroy();
    wall.Object().Destroy();
    EXPECT_EQ(ColorsAt({{0, 0}}), ".");
}

TEST_F(CameraTest, ASpriteMaskInAGroupClipsOnlyThatGroup) {
    AddBox({-3, 0}, {2, 2}, Red, 0).MaskInteraction = MaskInteraction::VisibleOutsideMask;
    AddBox({-3, 0}, {4, 4}, Blue, -1);
    SceneObject& group = Add("Group", {3, 0});
    group.Add<SortingGroup>();
    AddBox({}, {2, 2}, Green, 0, &group).MaskInteraction = MaskInteraction::VisibleInsideMask;
    // With no mask anywhere, "visible outside" shows the whole red box and "visible inside" shows
    // nothing of the green one.
    EXPECT_EQ(ColorsAt({{-3.5f, 0}, {-2.5f, 0}, {2.5f, 0}, {3.5f, 0}}), "rr..");
    // The group's mask covers the upper half of the green box.
    SceneObject& groupMask = Add("Mask", {0, 1}, &group);
    groupMask.SetLocalScale({4, 2});
    groupMask.Add<SpriteMask>().Sprite = Square;
    EXPECT_EQ(ColorsAt({{-3, 0.5f}, {-3, -0.5f}, {3, 0.5f}, {3, -0.5f}}), "rrg.");
    // A mask outside groups covers the lower half of the red box.
    SceneObject& worldMask = Add("Hole", {-3, -1});
    // The hole reaches from y = -2 to 0. At (-3, -0.5) it removes the red and uncovers the blue
    // box, which ignores masks.
    worldMask.SetLocalScale({4, 2});
    worldMask.Add<SpriteMask>().Sprite = Square;
    EXPECT_EQ(ColorsAt({{-3, 0.5f}, {-3, -0.5f}, {3, 0.5f}, {3, -0.5f}}), "rbg.");
}

TEST_F(CameraTest, CamerasShareTheScreenByDepthLayerAndViewport) {
    AddBox({-2, 0}, {2, 2}, Red, 0);
    AddBox({2, 0}, {2, 2}, Green, 0).Object().SetLayer(5);
    // Excludes layer 5, which only the second camera draws.
    MainCamera.LayerMask = ~(1u << 5);
    Camera& second = Add("Second", {2, 0}).Add<Camera>();
    second.LayerMask = 1u << 5;
    second.Depth = 1;
    second.Viewport = {0.5f, 0.5f, 0.5f, 0.5f};
    second.Background = Blue;
    // The main camera leaves out the green box, so (2, -0.5) is black. The last two points lie in
    // the second camera's quarter: its middle shows the green box, its corner the blue background.
    EXPECT_EQ(ColorsAt({{-2, 0}, {2, -0.5f}, {2.5f, 2.5f}, {0.5f, 0.5f}}), "r.gb");
    // Now the second camera draws first, and the main camera's background covers its quarter.
    second.Depth = -1;
    EXPECT_EQ(ColorsAt({{-2, 0}, {2.5f, 2.5f}}), "r.");

    // The second camera's viewport is the upper right quarter of the screen. In its middle, the main camera
    // would show (2.5, 2.5), but the second camera shows its own position.
    Vector2 shownPosition = second.View().ScreenToWorld(MainCamera.View().WorldToScreen({2.5f, 2.5f}));
    EXPECT_NEAR(shownPosition.X, 2, 1e-4f);
    EXPECT_NEAR(shownPosition.Y, 0, 1e-4f);
    // Screen positions count up from the bottom, unlike screenshot rows, where this point is row
    // 25.
    EXPECT_EQ(second.View().WorldToScreen({2, 0}), (Vector2{75, 75}));
}

TEST_F(CameraTest, TheSkyIsBehindAllSpritesAndEachKnowsIfItIsInView) {
    // Even a very low sorting order must stay in front of the sky.
    SpriteRenderer& box = AddBox({-3, 3}, {1, 1}, Red, -30000);
    // Green at the top, blue below.
    MainCamera.Sky = std::make_shared<Material>(
        "Sky", "vec4 Shade(vec2 uv, vec4 tint) { return uv.y < 0.5 ? vec4(0, 1, 0, 1) : vec4(0, 0, 1, 1); }");
    EXPECT_EQ(ColorsAt({{-3, 3}, {4, 1}, {4, -1}}), "rgb");
    EXPECT_TRUE(box.IsInView());
    MainCamera.Object().SetPosition({30, 0});
    // ColorsAt still reads the same pixels, as it takes no account of the camera's position. The
    // sky moved along with the camera; the box didn't.
    EXPECT_EQ(ColorsAt({{-3, 3}, {4, -4}}), "gb");
    EXPECT_FALSE(box.IsInView());
}

TEST_F(CameraTest, DrawsLinesRoundCornersAndFillsAResizedWindow) {
    AddBox({}, {20, 20}, Red, 0);
    Add("CornerLine", {}).Add<CornerLine>().SortingOrder = 1;
    // The line reaches 0.5 to each side. The point (4.2, -0.3) lies past the ends of both straight
    // parts, so only the join can colour it. (0, 2) shows that the bend isn't filled.
    EXPECT_EQ(ColorsAt({{0, 0}, {4.2f, -0.3f}, {4, 2}, {0, 2}}), "gggr");
    int layoutChanges = 0;
    Subscription subscription = Screen.LayoutChanged.Subscribe([&] { ++layoutChanges; });
    Screen.SetSize({300, 100});
    Screen.SetHiddenEdges({20, 0, 10, 0});
    EXPECT_EQ(layoutChanges, 2);
    // The hidden edges take 20 on the left and 10 on the right: 300 - 20 - 10 = 270.
    EXPECT_EQ(Screen.SafeArea(), (Rect{20, 0, 270, 100}));
    Game.Step(0.02);
    Bitmap screenshot = Screen.TakeScreenshot();
    // The view is now 30 units wide, so the red box ends 50 pixels before each edge.
    EXPECT_EQ(screenshot.Width, 300);
    // The red box has no green in it, so this is the line in the middle of the screen.
    EXPECT_EQ(screenshot.At(150, 50)[1], 255);
    EXPECT_EQ(screenshot.At(299, 0)[0], 0);
    EXPECT_EQ(screenshot.At(240, 0)[0], 255);
    // The box and the line have to share one draw call, although different components draw them.
    EXPECT_EQ(Game.GetWorld().System<RenderSystem>().DrawCallCount(), 1);
}

}  // namespace
