/*
 * Builds one cycle of a scale loop out of a single tween, played forwards and then backwards.
 */
#include "game/app/animation/ScalePulse.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro::Utils::Animation {

REGISTER_COMPONENT(ScalePulse);

void ScalePulse::Describe(Description<ScalePulse>& fields) {
    fields.Include<SyncScriptedAnimation>()
        .Add("Period", &ScalePulse::_period)
        .Add("Target", &ScalePulse::_target);
}

Sequence ScalePulse::CreateSequenceInternal(float period) {
    Sequence sequence;
    // Each play takes half the period, so a period of 10 reaches the target after 5 seconds.
    sequence.Append(ScaleTo(Object(), _target, period / 2).Repeated(2, LoopKind::Yoyo));
    return sequence;
}

}  // namespace Quarro::Utils::Animation
