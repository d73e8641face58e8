/*
 * Reveals a label's characters with staggered starts. `AnimateReveal` only records the text and
 * resets the clock. `OnLateFrame` finds text changes by comparison, poses the characters for the
 * current time and advances the clock, which turns negative after the final pose.
 */
#include "game/ui/text/TextAnimator.h"

#include "engine/data/Describe.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(TextAnimator);

void TextAnimator::Describe(Description<TextAnimator>& fields) {
    fields.Add("Text", &TextAnimator::_text)
        .Add("ScaleCurve", &TextAnimator::_scaleCurve)
        .Add("PositionCurve", &TextAnimator::_positionCurve);
}

void TextAnimator::OnEnabled() {
    if (!_text) _text = Object().Need<UiLabel>();
    AnimateReveal();
}

void TextAnimator::AnimateReveal() {
    _prevText = _text->Text();
    _revealSeconds = _prevText.empty() ? -1 : 0;
}

void TextAnimator::OnLateFrame() {
    if (_text->Text() != _prevText) AnimateReveal();
    if (_revealSeconds < 0) return;
    auto count = static_cast<float>(_text->Layout().Characters().size());
    // The last character starts `count - 1` delays after the first and takes a full period: 5
    // characters end at 4 * 0.04 + 0.1 = 0.26 seconds.
    float endSeconds = (count - 1) * CharacterFadeDelay + CharacterFadePeriod;
    Show(_revealSeconds);
    // Stopping at `endSeconds` first ensures a frame with the finished pose, even if a long frame
    // would overshoot it.
    _revealSeconds = _revealSeconds < endSeconds
                         ? std::min(endSeconds, _revealSeconds + Clocks::Current().Delta(TimeKind::Real))
                         : -1;
}

void TextAnimator::Show(float seconds) {
    TextLayout& layout = _text->Layout();
    const std::size_t count = layout.Characters().size();
    for (std::size_t i = 0; i < count; ++i) {
        // At 0.1 seconds, the first four characters have progress 1, 0.6, 0.2 and 0.
        float progress = std::clamp(
            (seconds - CharacterFadeDelay * static_cast<float>(i)) / CharacterFadePeriod, 0.0f, 1.0f);
        layout.SetScaleAndRise(i, _scaleCurve.Evaluate(progress), _positionCurve.Evaluate(progress));
    }
}

}  // namespace Quarro
