#include "game/app/tools/SceneObjectTweenExtensions.h"

namespace Quarro::Extensions {

Tween ElasticUIShow(SceneObject& object, int index, double showTime, double delayDeltaTime) {
    KillTweens(object);
    object.SetLocalScale({0, 0});
    object.SetActive(true);
    return ScaleTo(object, 1, showTime).Delayed(index * delayDeltaTime).Eased(Ease::OutBack);
}

Tween EaseInHide(SceneObject& object, double hideTime) {
    if (!object.IsActive() || object.LocalScale().X < 0.01f) return {};
    KillTweens(object);
    return ScaleTo(object, 0, hideTime).Eased(Ease::InBack);
}

Tween EaseOutShow(SceneObject& object, double showTime) {
    KillTweens(object);
    return ScaleTo(object, 1, showTime).Eased(Ease::OutBack);
}

}  // namespace Quarro::Extensions
