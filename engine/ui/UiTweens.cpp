/*
 * Animates a rectangle's position or a canvas group's opacity through lambdas that refer to the
 * object itself, so that object must still exist whenever they are called.
 */
#include "engine/ui/UiTweens.h"

namespace Engine {

Tween MoveTo(UiRect& rect, Vector2 position, double seconds) {
    return Animate([&rect] { return rect.AnchoredPosition(); },
                   [&rect](Vector2 value) { rect.SetAnchoredPosition(value); }, position, seconds)
        .BoundTo(rect.Object());
}

Tween FadeTo(CanvasGroup& group, float alpha, double seconds) {
    return Animate([&group] { return group.Alpha; }, [&group](float value) { group.Alpha = value; }, alpha,
                   seconds)
        .BoundTo(group);
}

}  // namespace Engine
