/*
 * Turns three independent flags of a button into its sprite, opacity and scale. Each public setter
 * passes its own flag to SetAndAnimate, which recomputes the whole look from all three, so the
 * setters can be called in any order.
 */
#include "game/input/controls/ControlButtonView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(ControlButtonView, UiRect);

void ControlButtonView::Describe(Description<ControlButtonView>& fields) {
    fields.Require("CanvasGroup", &ControlButtonView::_canvasGroup)
        .Require("Image", &ControlButtonView::_image)
        .Add("HighlightedSprite", &ControlButtonView::_highlightedSprite);
}

void ControlButtonView::SetAndAnimate(bool& field, bool value) {
    if (std::exchange(field, value) == value) return;
    _image->SpriteOverride = _isHighlighted ? _highlightedSprite : nullptr;
    _canvasGroup->Alpha = _isSelected || _isHighlighted ? 1 : NormalAlpha;

    constexpr double TransitionSeconds = 0.1, PulseSeconds = 0.8;
    // Hidden wins over pressed, and pressed over pulsing. Letting go of a highlighted button
    // therefore starts the pulse again.
    if (!_isAvailable) {
        _scaleTween = ScaleTo(Object(), 0, TransitionSeconds);
    } else if (_isSelected) {
        _scaleTween = ScaleTo(Object(), SelectedScale, TransitionSeconds);
    } else if (_isHighlighted) {
        // The yoyo swings between its starting scale and 1.15, so it has to start from exactly 1.
        _scaleTween.Kill();
        Object().SetLocalScale({1, 1});
        _scaleTween =
            ScaleTo(Object(), HighlightedScale, PulseSeconds).Eased(Ease::InOutSine).Endless(LoopKind::Yoyo);
    } else {
        _scaleTween = ScaleTo(Object(), 1, TransitionSeconds);
    }
}

}  // namespace Quarro
