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

void ControlButtonView::Set(bool& field, bool value) {
    if (std::exchange(field, value) == value) return;
    _image->SpriteOverride = _isHighlighted ? _highlightedSprite : nullptr;
    _canvasGroup->Alpha = _isSelected || _isHighlighted ? 1 : NormalAlpha;

    constexpr double Seconds = 0.1, SwellSeconds = 0.8;
    if (!_isAvailable) {
        _scaling = ScaleTo(Object(), 0, Seconds);
    } else if (_isSelected) {
        _scaling = ScaleTo(Object(), SelectedScale, Seconds);
    } else if (_isHighlighted) {
        _scaling.Kill();
        Object().SetLocalScale({1, 1});
        _scaling =
            ScaleTo(Object(), HighlightedScale, SwellSeconds).Eased(Ease::InOutSine).Endless(LoopKind::Yoyo);
    } else {
        _scaling = ScaleTo(Object(), 1, Seconds);
    }
}

}  // namespace Quarro
