/*
 * Builds one cycle of a tint loop: the target is settled once at creation, and the sequence is
 * built anew whenever this animation or its master starts.
 */
#include "game/app/animation/ColorPulse.h"

#include "engine/scene/RegisterComponent.h"

#include <stdexcept>

namespace Quarro::Utils::Animation {

REGISTER_COMPONENT(ColorPulse);

void ColorPulse::Describe(Description<ColorPulse>& fields) {
    fields.Include<SyncScriptedAnimation>()
        .Add("Period", &ColorPulse::_period)
        .Add("Tint", &ColorPulse::_tint)
        .Add("SpriteRenderer", &ColorPulse::_spriteRenderer)
        .Add("UiGraphics", &ColorPulse::_uiGraphics);
}

void ColorPulse::InitInternal() {
    // One reference set in the data stops the search for both kinds, so the object's own drawable
    // can't take precedence over a chosen graphic.
    if (_spriteRenderer || _uiGraphics) return;
    _spriteRenderer = Object().Get<Drawable>();
    _uiGraphics = Object().Get<UiGraphic>();
}

Sequence ColorPulse::CreateSequenceInternal(float period) {
    if (!_spriteRenderer && !_uiGraphics)
        throw std::logic_error("a colour pulse has nothing to colour: " + Object().Name());
    Sequence sequence;
    // A period of 10 gives 5 seconds to the tint and 5 back.
    sequence.Append((_spriteRenderer ? ColorTo(*_spriteRenderer, _tint, period / 2)
                                     : ColorTo(*_uiGraphics, _tint, period / 2))
                        .Repeated(2, LoopKind::Yoyo));
    return sequence;
}

}  // namespace Quarro::Utils::Animation
