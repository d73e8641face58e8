#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiRect.h"

namespace Engine {

// Tweens for things on a canvas. `KillTweens(object)` stops those that move its rectangle, and
// `KillTweens(group)` those that fade a canvas group. `ColorTo` and `FadeTo` from `Tween.h` work for
// graphics, too.

// Moves the rectangle to this `AnchoredPosition`.
Tween MoveTo(UiRect& rect, Vector2 position, double seconds);
Tween FadeTo(CanvasGroup& group, float alpha, double seconds);

}  // namespace Engine
