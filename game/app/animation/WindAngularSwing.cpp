/*
 * Builds a cycle of three gusts, each a pause followed by a tilt and a return to the rotation
 * stored at creation. It derives from ScriptedAnimation directly, so it can't have a master.
 */
#include "game/app/animation/WindAngularSwing.h"

#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro::Utils::Animation {

REGISTER_COMPONENT(WindAngularSwing);

void WindAngularSwing::Describe(Description<WindAngularSwing>& fields) {
    fields.Include<ScriptedAnimation>()
        .Add("Angle", &WindAngularSwing::_angle)
        .Add("SwingTime", &WindAngularSwing::_swingTime)
        .Add("MinPauseTime", &WindAngularSwing::_minPauseTime)
        .Add("MaxPauseTime", &WindAngularSwing::_maxPauseTime)
        .Add("OverrideDefaultEase", &WindAngularSwing::_overrideDefaultEase)
        .Add("OverridedDefaultEase", &WindAngularSwing::_overridedDefaultEase);
}

Sequence WindAngularSwing::CreateSequence() {
    Sequence sequence;
    for (int gust = 0; gust < 3; ++gust) {
        // The pauses are drawn while the sequence is built, so the loop repeats the same three
        // until a restart. Pauses of 1, 4 and 2 with a swing of 3.5 make a cycle of 7 + 10.5 =
        // 17.5 seconds.
        sequence.Wait(Random::Visual().Range(_minPauseTime, _maxPauseTime))
            .Append(RotateTo(Object(), _initialRotation, 0))
            .Append(RotateTo(Object(), _initialRotation + _angle, _swingTime / 2))
            .Append(RotateTo(Object(), _initialRotation, _swingTime / 2));
    }
    if (_overrideDefaultEase) sequence.Eased(_overridedDefaultEase);
    return sequence;
}

}  // namespace Quarro::Utils::Animation
