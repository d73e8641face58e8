/*
 * Steps a loop by exact times and compares tweened values with the linear course they should take.
 * One test ends tweens midway, by killing them or destroying their object, and the other stops
 * game time to see which tweens go on. Both take a step of 0 seconds first, so that the next step
 * of 0.1 is exactly half of each tween.
 */
#include "engine/animation/ObjectTweens.h"
#include "engine/scene/Loop.h"
#include "engine/ui/UiTweens.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(UiTweens, SlideAndFadeAWindowUntilItIsDestroyed) {
    Loop game{Workers::Mode::Repeatable};
    SceneObject& window = game.GetWorld().Scene().AddChild("Window");
    auto& rect = window.Add<UiRect>();
    auto& group = window.Add<CanvasGroup>();
    MoveTo(rect, {0, 60}, 0.2).Eased(Ease::Linear).Detach();
    FadeTo(group, 0, 0.2).Eased(Ease::Linear).Detach();
    game.Step(0);
    game.Step(0.1);
    EXPECT_EQ(rect.AnchoredPosition(), Vector2(0, 30));
    EXPECT_EQ(group.Alpha, 0.5f);
    // Stops only the slide: the fade belongs to the canvas group.
    KillTweens(window);
    game.Step(0.05);
    EXPECT_EQ(rect.AnchoredPosition(), Vector2(0, 30));
    // After 0.15 of 0.2 seconds, a quarter of the fade is left.
    EXPECT_FLOAT_EQ(group.Alpha, 0.25f);
    window.DestroyNow();
    // The fade still had 0.05 seconds to go when its group was destroyed. This step must get by
    // without the group.
    game.Step(0.05);
}

TEST(UiTweens, ContinueInAPauseUnlessSetToGameTime) {
    Loop game{Workers::Mode::Repeatable};
    auto add = [&](const char* name) -> SceneObject& { return game.GetWorld().Scene().AddChild(name); };
    SceneObject &window = add("Window"), &clock = add("Clock"), &bird = add("Bird"), &badge = add("Badge");
    // The bird has no `UiRect`: it belongs to the world, where tweens pause with the game.
    for (SceneObject* uiObject : {&window, &clock, &badge}) uiObject->Add<UiRect>();
    game.Time().SetTimeScale(0);
    ScaleTo(window, 3, 0.2).Eased(Ease::Linear).Detach();
    ScaleTo(clock, 3, 0.2).Eased(Ease::Linear).InGameTime().Detach();
    ScaleTo(bird, 3, 0.2).Eased(Ease::Linear).Detach();
    Sequence bump;
    // A tween within a sequence must ignore the pause as well, although it isn't detached on its
    // own.
    bump.Append(ScaleTo(badge, 3, 0.2).Eased(Ease::Linear));
    game.Step(0);
    game.Step(0.1);
    // Halfway from 1 to 3 is 2, while a tween that waits for game time stays at 1.
    EXPECT_EQ(window.LocalScale().X, 2);
    EXPECT_EQ(clock.LocalScale().X, 1);
    EXPECT_EQ(bird.LocalScale().X, 1);
    EXPECT_EQ(badge.LocalScale().X, 2);
}
