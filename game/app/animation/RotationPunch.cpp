/*
 * Builds a cycle that rests, wobbles around the rotation stored at creation, and rests again.
 */
#include "game/app/animation/RotationPunch.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro::Utils::Animation {

REGISTER_COMPONENT(RotationPunch);

void RotationPunch::Describe(Description<RotationPunch>& fields) {
    fields.Include<SyncScriptedAnimation>()
        .Add("FullPeriod", &RotationPunch::_fullPeriod)
        .Add("PunchPeriod", &RotationPunch::_punchPeriod)
        .Add("PunchAngle", &RotationPunch::_punchAngle);
}

Sequence RotationPunch::CreateSequenceInternal(float period) {
    // The second half of the cycle is the first half played backwards.
    Sequence firstHalf;
    // With a period of 1, a punch of 0.8 and an angle of 30, this waits 0.1 s, then takes 0.2 s to
    // reach +15 and 0.2 s to reach -15: half a cycle. A master's period can be shorter than the
    // punch; the wait is then 0.
    firstHalf.Wait(std::max(0.0f, period - _punchPeriod) / 2)
        .Append(RotateTo(Object(), _initialAngle + _punchAngle / 2, _punchPeriod / 4))
        .Append(RotateTo(Object(), _initialAngle - _punchAngle / 2, _punchPeriod / 4));
    Sequence sequence;
    sequence.Append(firstHalf.Repeated(2, LoopKind::Yoyo));
    return sequence;
}

}  // namespace Quarro::Utils::Animation
