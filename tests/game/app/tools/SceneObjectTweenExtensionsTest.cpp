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
    Run(0.25);
    EXPECT_EQ(EndedCount, 0);
    Run(0.1);
    EXPECT_EQ(EndedCount, 1);
    EXPECT_EQ(Panel.LocalScale(), Vector2(1, 1));
}

TEST_F(SceneObjectTweenExtensionsTest, GrowsFromItsCurrentSizeAfterInterruptedHiding) {
    Tween hide = Extensions::EaseInHide(Panel).OnEnd([&] { ++EndedCount; });
    Run(0.25);
    float reached = Panel.LocalScale().X;
    EXPECT_LT(reached, 0.9f);
    Tween show = Extensions::EaseOutShow(Panel);
    Game.Step(0);
    EXPECT_EQ(Panel.LocalScale().X, reached);
    Run(0.5);
    EXPECT_EQ(Panel.LocalScale().X, 1);
    EXPECT_EQ(EndedCount, 0);
}

TEST_F(SceneObjectTweenExtensionsTest, BumpsUpwardsThenSideways) {
    int middles = 0;
    Tween bump = Extensions::BumpTween(
        Panel, 2, [&] { ++middles; }, [&] { ++EndedCount; });
    Vector2 highest;
    float upAt = 0, sidewaysAt = 0;
    Game.Step(0);
    for (int i = 1; i <= 60; ++i) {
        Game.Step(0.01);
        Vector2 scale = Panel.LocalScale();
        if (scale.Y > highest.Y) upAt = 0.01f * static_cast<float>(i);
        if (scale.X > highest.X) sidewaysAt = 0.01f * static_cast<float>(i);
        highest = {std::max(highest.X, scale.X), std::max(highest.Y, scale.Y)};
    }
    EXPECT_NEAR(highest.X, 1.2f, 0.005f);
    EXPECT_NEAR(highest.Y, 1.2f, 0.005f);
    EXPECT_NEAR(sidewaysAt - upAt, 0.1f, 0.011f);
    EXPECT_EQ(Panel.LocalScale(), Vector2(1, 1));
    EXPECT_EQ(middles, 1);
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
    SceneObject* both[] = {&label, &Panel};
    Utils::SceneObjectUtils::TranslateMultiple(both, {2, 1});
    EXPECT_EQ(Panel.Position(), Vector3(2, 1));
    EXPECT_EQ(label.Position(), Vector3(2, 1));
}
