#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiRect.h"

namespace Engine {

// Tweens for things on a canvas. `KillTweens` of the object stops those of its rectangle; those of a canvas
// group are stopped by `KillTweens` of the group. `ColorTo` and `FadeTo` work for colours here too.

// Moves it to an anchored position.
Tween MoveTo(UiRect& rect, Vector2 position, double seconds);
Tween FadeTo(CanvasGroup& group, float alpha, double seconds);

}  // namespace Engine
