#include "engine/data/Assets.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/StackLayout.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"
#include "engine/ui/UiSystem.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct CanvasTest : testing::Test {
    SceneObject& Make(const char* json) {
        return Template(Json::Parse(json)).Instantiate(Game.GetWorld().Scene(), Wiring);
    }
    Assets Content{"assets"};
    Window Screen{Window::Kind::None, {.Size = {2560, 1080}}};
    Loop Game{Workers::Mode::Repeatable};
    Container Wiring;
};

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
    SceneObject& menu = Make(Menu);
    UiRect& back = *menu.Find("Back")->Get<UiRect>();
    const std::pair<Vector2Int, Vector2> cases[] = {
        {{2560, 1080}, {1706.6667f, 720}}, {{1024, 768}, {1280, 960}}, {{1280, 720}, {1280, 720}}};
    for (auto& [screen, size] : cases) {
        Screen.SetSize(screen);
        Game.Step(0.02);
        EXPECT_NEAR(Distance(back.Size(), size), 0, 0.01);
    }
}

TEST_F(CanvasTest, StacksChildrenAndFindsTheTopmostThatAMaskLeavesVisible) {
    Screen.SetSize({1280, 720});
    SceneObject& menu = Make(Menu);
    Game.Step(0.02);
    SceneObject &first = *menu.Find("List/First"), &second = *menu.Find("List/Second");
    EXPECT_EQ(first.Position().XY(), (Vector2{-45, 120}));
    EXPECT_EQ(second.Position().XY().Y, 60);

    auto nameAt = [&](Vector2 point) {
        UiGraphic* graphic = Game.GetWorld().System<UiSystem>().GraphicAt(point + Vector2{640, 360});
        return graphic ? graphic->Object().Name() : "";
    };
    EXPECT_EQ(nameAt({-45, 120}), "First");
    EXPECT_EQ(nameAt({90, 60}), "Second");
    EXPECT_EQ(nameAt({150, 60}), "Back");
    menu.Find("List")->Add<CanvasGroup>().CatchesPointer = false;
    EXPECT_EQ(nameAt({90, 60}), "Back");
}
