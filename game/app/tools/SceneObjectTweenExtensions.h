#pragma once

#include "engine/animation/ObjectTweens.h"
#include "game/Namespaces.h"

#include <functional>

// Tweens that make small things, such as timers and editor buttons, pop up, shrink away or bounce. All but
// `BumpTween` first stop the object's other tweens. Keep the returned tween, or it stops:
//     EaseInHide(panel).OnEnd([this] { ... }).AddTo(UntilDestroyed);
namespace Quarro::Extensions {

// Pops up from nothing, after a delay of `index` times `delayDeltaTime`, so that the items of a list pop up
// one after another.
Tween ElasticUIShow(SceneObject& object, int index = 0, double showTime = 0.3, double delayDeltaTime = 0.05);
// Shrinks to nothing. If the object isn't visible, there is no tween, and so no `OnEnd`.
Tween EaseInHide(SceneObject& object, double hideTime = 0.3);
// Grows to full size from its current size.
Tween EaseOutShow(SceneObject& object, double showTime = 0.5);
// Swells by 10% times `amount` and springs back, first in height and a moment later in width. `onTallest` is
// called when the object is tallest, `onEnd` when the tween is over.
Tween BumpTween(SceneObject& object, float amount = 1, std::function<void()> onTallest = {},
                std::function<void()> onEnd = {});

}  // namespace Quarro::Extensions
