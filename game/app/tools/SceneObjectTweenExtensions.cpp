/*
 * Builds scale tweens that show, hide or bounce an object and hands them to the caller to chain
 * and keep. The functions that show or hide work on the whole scale, and stop running tweens so
 * that two don't compete for it. The bounce drives height and width separately, as one sequence.
 */
#include "game/app/tools/SceneObjectTweenExtensions.h"

namespace Quarro::Extensions {

Tween ElasticUIShow(SceneObject& object, int index, double showTime, double delayDeltaTime) {
    KillTweens(object);
    // Shrunk before it is activated, so that the object isn't seen at its old size during the
    // delay.
    object.SetLocalScale({0, 0});
    object.SetActive(true);
    return ScaleTo(object, 1, showTime).Delayed(index * delayDeltaTime).Eased(Ease::OutBack);
}

Tween EaseInHide(SceneObject& object, double hideTime) {
    // A width below 0.01 already counts as hidden. Returning here also leaves running tweens
    // alone.
    if (!object.IsActive() || object.LocalScale().X < 0.01f) return {};
    KillTweens(object);
    return ScaleTo(object, 0, hideTime).Eased(Ease::InBack);
}

Tween EaseOutShow(SceneObject& object, double showTime) {
    KillTweens(object);
    return ScaleTo(object, 1, showTime).Eased(Ease::OutBack);
}

Tween BumpTween(SceneObject& object, float amount, std::function<void()> onTallest,
                std::function<void()> onEnd) {
    constexpr double SwellSeconds = 0.15, SpringBackSeconds = 0.3, SidewaysDelaySeconds = 0.1;
    float peak = 1 + 0.1f * amount;
    // With an `amount` of 1 the peak is 1.1. Height reaches it at 0.15 seconds and is back at
    // 0.45; width does so at 0.25 and 0.55.
    Sequence bump;
    bump.Insert(0, ScaleYTo(object, peak, SwellSeconds).Eased(Ease::OutSine));
    if (onTallest) bump.CallAt(SwellSeconds, std::move(onTallest));
    bump.Insert(SwellSeconds, ScaleYTo(object, 1, SpringBackSeconds).Eased(Ease::OutBack));
    bump.Insert(SidewaysDelaySeconds, ScaleXTo(object, peak, SwellSeconds).Eased(Ease::OutSine));
    bump.Insert(SidewaysDelaySeconds + SwellSeconds,
                ScaleXTo(object, 1, SpringBackSeconds).Eased(Ease::OutBack));
    return onEnd ? std::move(bump).OnEnd(std::move(onEnd)) : std::move(bump);
}

}  // namespace Quarro::Extensions
