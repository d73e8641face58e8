#pragma once

#include "engine/animation/ObjectTweens.h"
#include "game/Namespaces.h"

#include <functional>

// How things appear and vanish everywhere in the game. Except for `BumpTween`, these functions first stop the
// object's other tweens. Keep the tween that they return, or it stops:
//     EaseInHide(panel).OnEnd([this] { ... }).AddTo(UntilDestroyed);
namespace Quarro::Extensions {

// Pops up from nothing. With their `index`, the items of a list pop up one after another.
Tween ElasticUIShow(SceneObject& object, int index = 0, double showTime = 0.3, double delayDeltaTime = 0.05);
// Shrinks to nothing. If the object isn't visible, there is no tween, and so no `OnEnd`.
Tween EaseInHide(SceneObject& object, double hideTime = 0.3);
// Grows to full size from its current size.
Tween EaseOutShow(SceneObject& object, double showTime = 0.5);
// Swells by 10% times `amount` and springs back, first in height and a moment later in width. `middle` is
// called when the object is tallest, `end` when the tween is over.
Tween BumpTween(SceneObject& object, float amount = 1, std::function<void()> middle = {},
                std::function<void()> end = {});

}  // namespace Quarro::Extensions
