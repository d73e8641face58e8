/*
 * Checks how the anchors of a rect over the left half of a canvas shrink when edges of the screen
 * are hidden, once for each of four modes. A round builds a canvas from JSON, changes the hidden
 * edges twice, compares the anchors and rolls them back. It then removes its objects and the
 * hidden edges, so that the next mode starts from a full screen.
 */
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/ui/SafeAreaApplicator.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(SafeAreaApplicatorTest, MovesAnchorsInwardsUntilRolledBack) {
    Window screen(Window::Kind::None, {.Size = {1000, 500}});
    Loop game(Workers::Mode::Repeatable);
    Container services;
    // The rects hold x, y, width and height. Hiding 100 of 1000 gives x = 0.1, and the width
    // shrinks from 0.5 to 0.5 * 0.9 = 0.45.
    const std::pair<const char*, Rect> cases[] = {
        {"FullScale", {0.1f, 0.05f, 0.45f, 0.9f}},
        {"VerticalScale", {0, 0.05f, 0.5f, 0.9f}},
        {"HorizontalScale", {0.1f, 0, 0.45f, 1}},
        {"Disabled", {0, 0, 0.5f, 1}},
    };
    for (auto& [mode, expected] : cases) {
        Template objectTemplate(
            Json::Parse(R"({"Components": [{"Type": "Canvas"}], "Children": [{"Components": [
            {"Type": "UiRect", "AnchorMin": [0, 0], "AnchorMax": [0.5, 1]},
            {"Type": "SafeAreaApplicator", "Mode": ")" +
                        std::string(mode) + R"("}]}]})"));
        SceneObject& left = objectTemplate.Instantiate(game.GetWorld().Scene(), services).Child(0);
        UiRect& rect = *UiRect::Of(left);
        // Turn the phone twice. The second turn must replace the first, not add to it.
        screen.SetHiddenEdges({0, 100, 0, 0});
        screen.SetHiddenEdges({100, 25, 0, 25});
        EXPECT_NEAR(Distance(rect.AnchorMin(), expected.Min()), 0, 1e-5) << mode;
        EXPECT_NEAR(Distance(rect.AnchorMax(), expected.Max()), 0, 1e-5) << mode;
        left.Get<SafeAreaApplicator>()->RollBack();
        EXPECT_EQ(rect.AnchorMax(), Vector2(0.5f, 1)) << mode;
        // This destroys the whole canvas, so `left` and `rect` must not be used afterwards.
        left.Parent()->DestroyNow();
        screen.SetHiddenEdges({});
    }
}
