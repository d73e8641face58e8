/*
 * Steps a scene by hand through the show, hide and bump animations and checks scale, activity and
 * end callbacks at chosen moments. The fixture's loop, panel and counter are shared by the helper
 * and the test bodies. A tween only advances while the loop is stepped, so each check depends on
 * the exact time that has been run before it. The last test moves nested objects and needs no
 * stepping.
 */
#include "engine/scene/Loop.h"
#include "game/app/tools/SceneObjectTweenExtensions.h"
#include "game/app/tools/SceneObjectUtils.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct SceneObjectTweenExtensionsTest : testing::Test {
    Loop Game{Workers::Mode::Repeatable};
    SceneObject& Panel = Game.GetWorld().Scene().AddChild("Panel");
    int EndedCount = 0;

    // Advances in whole steps of 0.05 s, so the time is rounded up: 0.149 takes three steps, or
    // 0.15 s.
    void Run(double seconds) {
        Game.Step(0);
        for (double t = 0; t < seconds; t += 0.05) Game.Step(0.05);
    }
};

}  // namespace

TEST_F(SceneObjectTweenExtensionsTest, ListItemsPopUpInTurn) {
    Panel.SetActive(false);
    // The item with index 3 waits for 0.15 s, then grows for 0.3 s.
    Tween show = Extensions::ElasticUIShow(Panel, 3).OnEnd([&] { ++EndedCount; });
    EXPECT_TRUE(Panel.IsActive());
    Run(0.149);
    EXPECT_EQ(Panel.LocalScale(), Vector2(0, 0));
    // That makes 0.4 s in all, still short of the 0.45 s at which the fourth item is done.
    Run(0.25);
    EXPECT_EQ(EndedCount, 0);
    Run(0.1);
    EXPECT_EQ(EndedCount, 1);
    EXPECT_EQ(Panel.LocalScale(), Vector2(1, 1));
}

TEST_F(SceneObjectTweenExtensionsTest, GrowsFromItsCurrentSizeAfterInterruptedHiding) {
    Tween hide = Extensions::EaseInHide(Panel).OnEnd([&] { ++EndedCount; });
    Run(0.25);
    float reachedScale = Panel.LocalScale().X;
    EXPECT_LT(reachedScale, 0.9f);
    Tween show = Extensions::EaseOutShow(Panel);
    Game.Step(0);
    EXPECT_EQ(Panel.LocalScale().X, reachedScale);
    Run(0.5);
    EXPECT_EQ(Panel.LocalScale().X, 1);
    // The show tween took over from the hide tween, which therefore never reports its end.
    EXPECT_EQ(EndedCount, 0);
}

TEST_F(SceneObjectTweenExtensionsTest, BumpsUpwardsThenSideways) {
    int tallestCount = 0;
    Tween bump = Extensions::BumpTween(
        Panel, 2, [&] { ++tallestCount; }, [&] { ++EndedCount; });
    Vector2 maxScale;
    float tallestTime = 0, widestTime = 0;
    Game.Step(0);
    for (int i = 1; i <= 60; ++i) {
        Game.Step(0.01);
        Vector2 scale = Panel.LocalScale();
        // Both comparisons need the maximum of the earlier steps, so `maxScale` is only updated
        // after them.
        if (scale.Y > maxScale.Y) tallestTime = 0.01f * static_cast<float>(i);
        if (scale.X > maxScale.X) widestTime = 0.01f * static_cast<float>(i);
        maxScale = {std::max(maxScale.X, scale.X), std::max(maxScale.Y, scale.Y)};
    }
    EXPECT_NEAR(maxScale.X, 1.2f, 0.005f);
    EXPECT_NEAR(maxScale.Y, 1.2f, 0.005f);
    // Times are measured in steps of 0.01 s, so the tolerance lets the gap be one step off.
    EXPECT_NEAR(widestTime - tallestTime, 0.1f, 0.011f);
    EXPECT_EQ(Panel.LocalScale(), Vector2(1, 1));
    EXPECT_EQ(tallestCount, 1);
    EXPECT_EQ(EndedCount, 1);
}

TEST_F(SceneObjectTweenExtensionsTest, InvisibleObjectsAreNotHidden) {
    Panel.SetLocalScale({0.005f, 1});
    EXPECT_FALSE(Extensions::EaseInHide(Panel).OnEnd([&] { ++EndedCount; }).IsPlaying());
    Panel.SetLocalScale({1, 1});
    Panel.SetActive(false);
    EXPECT_FALSE(Extensions::EaseInHide(Panel).IsPlaying());
    Run(0.5);
    EXPECT_EQ(EndedCount, 0);
}

TEST_F(SceneObjectTweenExtensionsTest, ChildrenMoveOnlyOnceWithTheirParents) {
    SceneObject& label = Panel.AddChild("Frame").AddChild("Label");
    // The label comes before its ancestor in the list, yet it must end at (2, 1), not at (4, 2).
    SceneObject* objects[] = {&label, &Panel};
    Utils::SceneObjectUtils::TranslateMultiple(objects, {2, 1});
    EXPECT_EQ(Panel.Position(), Vector3(2, 1));
    EXPECT_EQ(label.Position(), Vector3(2, 1));
}
