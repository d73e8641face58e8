/*
 * Checks how canvases scale to the screen or to a camera's viewport, how rectangles and layouts
 * place their objects, and which graphic is found at a point. The tests build their objects from
 * JSON with MakeObject and usually step the game once, so that the layout is current before they
 * measure. Positions on a canvas are relative to its middle, whereas GraphicAt takes points on the
 * screen, so at 1280 by 720 the middle is (640, 360).
 */
#include "engine/data/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderTarget.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/StackLayout.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiSystem.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct CanvasTest : testing::Test {
    SceneObject& MakeObject(const char* json) {
        return Template(Json::Parse(json)).Instantiate(Game.GetWorld().Scene(), Services);
    }
    Assets Content{"assets"};
    Window Screen{Window::Kind::None, {.Size = {2560, 1080}}};
    Loop Game{Workers::Mode::Repeatable};
    Container Services;
};

// Back stretches over the whole canvas, because its anchors are the corners and its SizeDelta is
// zero. List is a masked stack in the middle, and Second is deliberately wider than it.
constexpr const char* Menu = R"({"Components": [{"Type": "Canvas"}], "Children": [
    {"Name": "Back", "Components": [{"Type": "UiRect", "AnchorMin": {"x":0,"y":0}, "AnchorMax": {"x":1,"y":1},
        "SizeDelta": {"x":0,"y":0}}, {"Type": "UiImage"}]},
    {"Name": "List", "Components": [{"Type": "UiRect", "SizeDelta": {"x":200,"y":300}}, {"Type": "UiMask"},
        {"Type": "StackLayout", "Spacing": 10, "Padding": {"x":5,"y":5,"z":5,"w":5}}], "Children": [
        {"Name": "First", "Components": [{"Type": "UiRect", "SizeDelta": {"x":100,"y":50}}, {"Type": "UiImage"}]},
        {"Name": "Second", "Components": [{"Type": "UiRect", "SizeDelta": {"x":400,"y":50}}, {"Type": "UiImage"}]}
    ]}]})";

}  // namespace

TEST_F(CanvasTest, IsAtLeastAsLargeAsItsReferenceOnEveryScreen) {
    SceneObject& menu = MakeObject(Menu);
    UiRect& back = *menu.Find("Back")->Get<UiRect>();
    // The smaller ratio of screen to reference, which is 1280 by 720, sets the scale. For 2560 by
    // 1080 the ratios are 2 and 1.5, so the canvas is 1080 / 1.5 = 720 high and 2560 / 1.5 =
    // 1706.67 wide. For 1024 by 768 the width decides with 0.8, which gives 1280 by 960.
    const std::pair<Vector2Int, Vector2> cases[] = {
        {{2560, 1080}, {1706.6667f, 720}}, {{1024, 768}, {1280, 960}}, {{1280, 720}, {1280, 720}}};
    for (auto& [screen, size] : cases) {
        Screen.SetSize(screen);
        Game.Step(0.02);
        EXPECT_NEAR(Distance(back.Size(), size), 0, 0.01);
    }
}

TEST_F(CanvasTest, ARectangleAppliesFieldsThatWereWrittenDirectly) {
    SceneObject& back = *MakeObject(Menu).Find("Back");
    UiRect& rect = *back.Get<UiRect>();
    // Writes the field through its description, past the setters, so the rectangle learns of the
    // change only from OnFieldsChanged.
    auto setField = [&](const char* field, Vector2 value) {
        *static_cast<Vector2*>(DescriptionOf<UiRect>().Find(field)->AddressIn(&rect)) = value;
        rect.Call(&ComponentHooks::OnFieldsChanged);
    };
    setField("AnchoredPosition", {30, 0});
    EXPECT_EQ(back.LocalPosition(), Vector3(30, 0));
    // Meanwhile, a tween moves the object.
    back.SetLocalPosition({50, 0});
    // AnchoredPosition is still (30, 0) here. A change to another field must not bring it back
    // over the position that the tween has set.
    setField("SizeDelta", {-100, 0});
    EXPECT_EQ(back.LocalPosition(), Vector3(50, 0));
    setField("AnchoredPosition", {30, 5});
    EXPECT_EQ(back.LocalPosition(), Vector3(30, 5));
}

TEST_F(CanvasTest, StacksChildrenAndFindsTheTopmostThatAMaskLeavesVisible) {
    Screen.SetSize({1280, 720});
    SceneObject& menu = MakeObject(Menu);
    Game.Step(0.02);
    SceneObject &first = *menu.Find("List/First"), &second = *menu.Find("List/Second");
    // The list reaches from (-100, -150) to (100, 150). With a padding of 5, First begins at x =
    // -95 and y = 145, and half its size of 100 by 50 leads to (-45, 120). Second begins 50 + 10
    // units lower, so its middle is at y = 60.
    EXPECT_EQ(first.Position().XY(), (Vector2{-45, 120}));
    EXPECT_EQ(second.Position().XY().Y, 60);

    auto nameAt = [&](Vector2 point) {
        UiGraphic* graphic = Game.GetWorld().System<UiSystem>().GraphicAt(point + Vector2{640, 360});
        return graphic ? graphic->Object().Name() : "";
    };
    EXPECT_EQ(nameAt({-45, 120}), "First");
    EXPECT_EQ(nameAt({90, 60}), "Second");
    // Second reaches to x = 305, but the mask of List ends at x = 100. The point 90 therefore hits
    // Second, and 150 falls through to Back.
    EXPECT_EQ(nameAt({150, 60}), "Back");
    // A group that doesn't catch the pointer takes its whole subtree out of the search.
    menu.Find("List")->Add<CanvasGroup>().CatchesPointer = false;
    EXPECT_EQ(nameAt({90, 60}), "Back");
}

TEST_F(CanvasTest, AnInnerCanvasHasItsOwnOrderButObeysTheGroupsAroundIt) {
    Screen.SetSize({1280, 720});
    SceneObject& menu = MakeObject(R"({"Components": [{"Type": "Canvas"}], "Children": [
        {"Name": "Window", "Components": [{"Type": "UiRect"}, {"Type": "UiImage"}, {"Type": "CanvasGroup"}],
         "Children": [{"Name": "Top", "Components": [{"Type": "UiRect"}, {"Type": "Canvas", "SortingOrder": 5},
            {"Type": "UiImage"}]}]},
        {"Name": "Cover", "Components": [{"Type": "UiRect"}, {"Type": "UiImage"}]}]})");
    Game.Step(0.02);
    auto nameAtCenter = [&] {
        UiGraphic* graphic = Game.GetWorld().System<UiSystem>().GraphicAt({640, 360});
        return graphic ? graphic->Object().Name() : "";
    };
    // All three graphics share the same middle. Cover comes after Window, but the sorting order of
    // the inner canvas lifts Top above it.
    EXPECT_EQ(nameAtCenter(), "Top");
    // The group on Window also rules out Top, although Top has a canvas and an order of its own.
    menu.Find("Window")->Get<CanvasGroup>()->CatchesPointer = false;
    EXPECT_EQ(nameAtCenter(), "Cover");
    menu.Find("Window")->Get<CanvasGroup>()->CatchesPointer = true;
    // With its canvas disabled, Top isn't found at all. It doesn't join the outer canvas either,
    // because otherwise it would be hit instead of Window once Window is the last sibling.
    menu.Find("Window/Top")->Get<Canvas>()->SetEnabled(false);
    EXPECT_EQ(nameAtCenter(), "Cover");
    menu.Find("Window")->SetSiblingIndex(1);
    EXPECT_EQ(nameAtCenter(), "Window");
    menu.Find("Window")->Get<CanvasGroup>()->CatchesPointer = false;
    EXPECT_EQ(nameAtCenter(), "Cover");
}

TEST_F(CanvasTest, ACameraDrawsACanvasInItsViewport) {
    Screen.SetSize({1280, 720});
    auto& camera = Game.GetWorld().Scene().AddChild("Camera").Add<Camera>();
    camera.Viewport = {0.5f, 0, 0.5f, 1};
    SceneObject& menu = MakeObject(Menu);
    auto& canvas = *menu.Get<Canvas>();
    canvas.Camera = camera;
    Game.Step(0.02);
    // The viewport is 640 by 720 pixels. To fit 1280 units into its width, the canvas is drawn at half size.
    EXPECT_EQ(canvas.Area().Size(), (Vector2{1280, 1440}));
    // (0, 5) in the world is the middle of the upper edge of both the camera's view and the canvas.
    Vector2 canvasPoint = canvas.View().ScreenToWorld(camera.View().WorldToScreen({0, 5}));
    EXPECT_NEAR(Distance(canvasPoint, {0, 720}), 0, 0.01);
    auto& system = Game.GetWorld().System<UiSystem>();
    // The viewport covers the right half of the screen and begins at x = 640, so a point at 600 is
    // outside it and one at 660 is inside.
    EXPECT_FALSE(system.GraphicAt({600, 360}));
    EXPECT_TRUE(system.GraphicAt({660, 360}));
    camera.Target = std::make_shared<RenderTarget>(100, 100);
    Game.Step(0.02);
    EXPECT_FALSE(system.GraphicAt({660, 360})) << "fingers don't reach into a texture";
}

TEST_F(CanvasTest, AnObjectKeepsItsMovesUntilItFillsItsParent) {
    SceneObject& menu = MakeObject(Menu);
    Game.Step(0.02);
    UiRect& back = *menu.Find("Back")->Get<UiRect>();
    back.Object().SetLocalPosition({5, 5, 3});
    back.Object().SetLocalScale({0.9f, 0.9f});
    // The arguments are the distances from the left, lower, right and upper edge of the parent.
    // The bounds below match them exactly, so the earlier move and the scale of 0.9 leave no
    // trace.
    back.Fill(10, 20, 30, 40);
    EXPECT_EQ(back.Object().LocalPosition().Z, 0);
    EXPECT_EQ(back.BoundsOnCanvas().Min(), menu.Get<UiRect>()->BoundsOnCanvas().Min() + (Vector2{10, 20}));
    EXPECT_EQ(back.BoundsOnCanvas().Max(), menu.Get<UiRect>()->BoundsOnCanvas().Max() - (Vector2{30, 40}));

    UiRect& list = *menu.Find("List")->Get<UiRect>();
    list.Object().SetLocalPosition({50, 60, 0});
    list.SetSizeDelta({400, 300});
    // The object was moved without its rectangle being told. Setting the size must adopt that move
    // as the new anchored position rather than undo it.
    EXPECT_EQ(list.AnchoredPosition(), (Vector2{50, 60}));
    // This move too is known only to the object. A copy and a change of parent must both keep the
    // place where the object really is.
    list.Object().SetLocalPosition({70, 60, 0});
    Vector3 position = list.Object().Position();
    EXPECT_EQ(Instantiate(list.Object(), menu, Services).Position(), position);
    list.Object().SetParent(back.Object());
    EXPECT_EQ(list.Object().Position(), position);
}

TEST_F(CanvasTest, ListsRearrangeWhenRowsOrSpacingChange) {
    // Rows A, B and C have no `UiElement`, so their `UiRect` alone must tell the list about changes. `Folder`
    // shrinks when its body is hidden. Rectangles are 100 high by default.
    SceneObject& list =
        MakeObject(R"({"Components": [{"Type": "Canvas"}], "Children": [{"Name": "List", "Components":
        [{"Type": "UiRect", "SizeDelta": {"x":100,"y":400}}, {"Type": "StackLayout"}], "Children": [
        {"Name": "A", "Components": [{"Type": "UiRect"}], "Children": [{"Components": [{"Type": "UiImage"}]}]},
        {"Name": "B", "Components": [{"Type": "UiRect"}], "Children": [{"Components": [{"Type": "UiImage"}]}]},
        {"Name": "Folder", "Components": [{"Type": "UiRect"}, {"Type": "StackLayout"}, {"Type": "SizeFitter"}],
         "Children": [{"Name": "Title", "Components": [{"Type": "UiRect"}]},
                      {"Name": "Body", "Components": [{"Type": "UiRect"}]}]},
        {"Name": "C", "Components": [{"Type": "UiRect"}], "Children": [{"Components": [{"Type": "UiImage"}]}]}
        ]}]})")
            .Child(0);
    // Returns how far the top of a row is below the top of the list. The list is 400 high and
    // centred, so its upper edge is at y = 200.
    auto top = [&](const char* row) {
        Game.Step(0.02);
        return 200 - list.Find(row)->Get<UiRect>()->BoundsOnCanvas().Max().Y;
    };
    // A and B take 100 each and Folder takes 200 for its title and body.
    EXPECT_EQ(top("C"), 400);
    list.Find("Folder/Body")->SetActive(false);
    EXPECT_EQ(top("C"), 300);
    list.Find("A")->SetActive(false);
    EXPECT_EQ(top("C"), 200);
    list.Find("A")->SetActive(true);
    list.Find("A")->Get<UiRect>()->SetSize({100, 70});
    // A is 70 high now, and B and the folded Folder are 100 each.
    EXPECT_EQ(top("C"), 270);
    list.Find("C")->SetSiblingIndex(0);
    EXPECT_EQ(top("A"), 100);
    list.Find("C")->Destroy();
    Game.Step(0.02);
    EXPECT_EQ(top("B"), 70);
    list.Find("A")->SetParent(*list.Parent());
    EXPECT_EQ(top("B"), 0);
    list.Get<StackLayout>()->SetSpacing(50);
    // B is the first row and 100 high, and the spacing of 50 follows it.
    EXPECT_EQ(top("Folder"), 150);
}

TEST_F(CanvasTest, GridsFillRowsOrColumns) {
    struct Case {
        int Columns, Rows;
        Vector2 LastCell;
    };
    // Five cells of 100 by 50 in a grid 350 wide and 200 high.
    for (Case c : {Case{0, 0, {-25, 25}}, Case{2, 0, {-125, -25}}, Case{0, 2, {75, 75}}}) {
        std::string grid = R"({"Type": "GridLayout", "CellSize": [100, 50], "Columns": )" +
                           std::to_string(c.Columns) + R"(, "Rows": )" + std::to_string(c.Rows) + "}";
        SceneObject& canvas =
            MakeObject((R"({"Components": [{"Type": "Canvas"}], "Children": [{"Components": [
            {"Type": "UiRect", "SizeDelta": [350, 200]}, )" +
                        grid + "]}]}")
                           .c_str());
        SceneObject& object = canvas.Child(0);
        for (int i = 0; i < 5; ++i) object.AddChild("Cell").Add<UiImage>();
        // Arrange them at once, without waiting for a frame.
        Game.GetWorld().System<UiSystem>().UpdateLayout();
        EXPECT_EQ(object.Child(4).LocalPosition().XY(), c.LastCell) << c.Columns << " " << c.Rows;
        // Removes this canvas at once, so that the next case starts without it.
        canvas.DestroyNow();
    }
}
