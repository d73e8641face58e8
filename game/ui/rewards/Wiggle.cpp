/*
 * Builds tweens that turn an object back to rotation 0 with an elastic swing, starting towards a
 * random side.
 */
#include "game/ui/rewards/Wiggle.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"

namespace Quarro::WiggleOn {

constexpr double SettleSeconds = 1.5;

static float WithRandomSign(float degrees) { return Random::Visual().Range(0, 2) ? degrees : -degrees; }

Tween Appear(SceneObject& object) {
    constexpr float SwingDegrees = 30;
    constexpr float LongestDelaySeconds = 0.3f;
    // The tilt is set at once, so the object is already tilted during the delay. The random delay
    // keeps objects that appear together from swinging in step.
    object.SetLocalRotation(WithRandomSign(SwingDegrees));
    return RotateTo(object, 0, SettleSeconds)
        .Eased(Ease::OutElastic)
        .Delayed(Random::Visual().Range(0.0f, LongestDelaySeconds));
}

Tween Click(SceneObject& object) {
    constexpr float SwingDegrees = 10;
    constexpr double OutSeconds = 0.1;
    Sequence wiggle;
    // Starts from the current rotation, so a tap during another swing causes no jump.
    wiggle.Append(RotateTo(object, WithRandomSign(SwingDegrees), OutSeconds))
        .Append(RotateTo(object, 0, SettleSeconds).Eased(Ease::OutElastic));
    return wiggle;
}

}  // namespace Quarro::WiggleOn
