#include "game/ui/text/TextAnimator.h"

#include "engine/data/Describe.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <iterator>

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
    _seconds = _prevText.empty() ? -1 : 0;
    _source.clear();
    // As it will be drawn at rest, or its letters would be laid out anew on the way.
    if (Canvas* canvas = _text->OnCanvas()) _text->Layout().SetPixelsPerUnit(canvas->View().PixelsPerUnit());
}

void TextAnimator::OnLateFrame() {
    if (_text->Text() != _prevText) AnimateReveal();
    if (_seconds < 0) return;
    auto count = static_cast<float>(_text->Layout().Characters().size());
    float end = (count - 1) * CharacterFadeDelay + CharacterFadePeriod;
    Show(_seconds);
    _seconds = _seconds < end ? std::min(end, _seconds + Clocks::Current().Delta(TimeKind::Real)) : -1;
}

void TextAnimator::Show(float seconds) {
    TextLayout& layout = _text->Layout();
    layout.Meshes();
    bool isNew = _source.empty() || _sourceOf != layout.Changes();
    if (isNew) _source.clear();
    _sourceOf = layout.Changes();
    std::size_t next = 0;
    for (std::size_t i = 0; i < layout.Characters().size(); ++i) {
        auto quads = layout.Quads(i);
        if (isNew) {
            for (const TextQuad& quad : quads)
                std::ranges::copy(layout.Corners(quad), std::back_inserter(_source));
        }
        if (quads.empty()) continue;
        // The letter itself lies on its outline and shadow.
        std::size_t face = next + (quads.size() - 1) * 4;
        Vector2 middle = (_source[face].Position + _source[face + 2].Position) / 2;
        float share = std::clamp((seconds - CharacterFadeDelay * static_cast<float>(i)) / CharacterFadePeriod,
                                 0.0f, 1.0f);
        float scale = _scaleCurve.Evaluate(share), rise = _positionCurve.Evaluate(share);
        for (const TextQuad& quad : quads) {
            for (Vertex& corner : layout.Corners(quad)) {
                corner.Position = middle + (_source[next++].Position - middle) * scale + Vector2{0, rise};
            }
        }
    }
}

}  // namespace Quarro
