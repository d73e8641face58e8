#include "game/app/animation/ColorPulse.h"

#include "engine/scene/RegisterComponent.h"

#include <stdexcept>

namespace Quarro::Utils::Animation {

REGISTER_COMPONENT(ColorPulse);

void ColorPulse::Describe(Description<ColorPulse>& fields) {
    fields.Include<SyncScriptedAnimation>()
        .Add("Period", &ColorPulse::_period)
        .Add("Tint", &ColorPulse::_tint)
        .Add("Target", &ColorPulse::_target);
}

void ColorPulse::InitInternal() {
    if (!_target) _target = Object().Get<Drawable>();
}

Sequence ColorPulse::CreateSequenceInternal(float period) {
    if (!_target) throw std::logic_error("a colour pulse has nothing to colour: " + Object().Name());
    Sequence sequence;
    sequence.Append(ColorTo(*_target, _tint, period / 2).Repeated(2, LoopKind::Yoyo));
    return sequence;
}

}  // namespace Quarro::Utils::Animation
