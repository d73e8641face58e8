/*
 * Turns a changing list of actions into an animated picture of a button. New actions or a change
 * of device lead to a new glyph, which `SetGlyph` wraps in a transition; `Show` fills the
 * containers in the middle of it, while the old picture is out of sight. `_hasActiveGlyphHint`
 * remembers between glyphs whether there is anything to shrink first.
 */
#include "game/input/glyphs/ControlGlyphHint.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/data/PropertyKind.h"
#include "engine/flow/Operators.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(ControlGlyphHint, UiRect);

void ControlGlyphHint::Describe(Description<ControlGlyphHint>& fields) {
    fields.Add("Actions", &ControlGlyphHint::_actions)
        .Add("PixelsPerIconUnit", &ControlGlyphHint::_pixelsPerIconUnit)
        .Require("KeyContainer", &ControlGlyphHint::_keyContainer)
        .Require("KeyIcon", &ControlGlyphHint::_keyIcon)
        .Require("KeyText", &ControlGlyphHint::_keyText)
        .Require("GamepadButtonContainer", &ControlGlyphHint::_gamepadButtonContainer)
        .Require("GamepadButtonIcon", &ControlGlyphHint::_gamepadButtonIcon)
        .Require("GamepadButtonText", &ControlGlyphHint::_gamepadButtonText)
        .Require("SpecialContainer", &ControlGlyphHint::_specialContainer)
        .Require("SpecialIcon", &ControlGlyphHint::_specialIcon);
}

void ControlGlyphHint::Construct(InputGlyphsManager& glyphs) {
    // Nothing else would hide what the template shows, since the first transition has no old
    // picture to shrink.
    for (Ref<SceneObject> container : {_keyContainer, _gamepadButtonContainer, _specialContainer})
        container->SetActive(false);
    // Each list of actions gets its own stream, and `SwitchLatest` drops the previous one, so old
    // actions can't bring their glyph back. The debounce lets changes within a frame settle before
    // an animation starts.
    auto glyphsOf = [&glyphs](const std::vector<ExtendedSystemInputEnum>& actions) {
        return glyphs.ObserveGlyphs(actions);
    };
    (_actions | Select(glyphsOf) | SwitchLatest() | Debounce(1, TimeKind::Frames) | DistinctUntilChanged())
        .Subscribe([this](const InputGlyphsManager::Glyph& glyph) { SetGlyph(glyph); })
        .AddTo(UntilDestroyed);
}

void ControlGlyphHint::SetGlyph(const InputGlyphsManager::Glyph& glyph) {
    constexpr double ScaleSeconds = 0.3, PauseSeconds = 0.2;
    // Finishes a transition still under way, so that two of them don't drive the scale at once.
    _animation.Complete();
    Sequence transition;
    // Stores whether there is a glyph now and tests whether there was one before. From glyph to
    // glyph takes 0.3 + 0.2 + 0.3 = 0.8 s; from nothing to a glyph only the last 0.3 s.
    if (std::exchange(_hasActiveGlyphHint, glyph != nullptr)) {
        transition.Append(ScaleTo(Object(), 0, ScaleSeconds).Eased(Ease::InBack)).Wait(PauseSeconds);
    }
    if (glyph) {
        // The glyph is captured by value, which keeps one made for a keyboard alive until this
        // step runs.
        transition.Call([this, glyph] {
            Show(*glyph);
            Object().SetLocalScale({});
        });
        transition.Append(ScaleTo(Object(), 1, ScaleSeconds).Eased(Ease::OutBack));
    }
    _animation = std::move(transition);
}

void ControlGlyphHint::Show(const GlyphContent& glyph) {
    _keyContainer->SetActive(glyph.Type == GlyphTypeEnum::Key);
    _gamepadButtonContainer->SetActive(glyph.Type == GlyphTypeEnum::GamepadButton);
    _specialContainer->SetActive(glyph.Type == GlyphTypeEnum::Special);
    for (Ref<UiImage> image : {_keyIcon, _gamepadButtonIcon, _specialIcon}) ShowIcon(*image, glyph);
    for (Ref<UiLabel> label : {_keyText, _gamepadButtonText}) {
        label->Object().SetActive(!glyph.Icon);
        label->SetText(glyph.Char);
    }
    // Fonts draw the Enter symbol no larger than a comma.
    if (glyph.Char == "↵") _keyText->SetText("<size=220%>" + glyph.Char + "</size>");
}

void ControlGlyphHint::ShowIcon(UiImage& image, const GlyphContent& glyph) const {
    image.Object().SetActive(glyph.Icon != nullptr);
    if (!glyph.Icon) return;
    image.SetSprite(glyph.Icon);
    Vector2 naturalSize = image.NaturalSize();
    // With 30 pixels per unit, an icon of 60 by 40 gets scale 60 / 30 = 2. A negative scale below
    // mirrors it.
    float scale = std::max(naturalSize.X, naturalSize.Y) / _pixelsPerIconUnit;
    image.Object().SetLocalRotation(glyph.Rotation);
    image.Object().SetLocalScale({glyph.FlipX ? -scale : scale, glyph.FlipY ? -scale : scale});
    // The offset is meant for scale 1, so 3 units become 6 at scale 2. It uses the unsigned scale,
    // so flipping doesn't reverse it.
    image.Area().SetAnchoredPosition(glyph.Offset * scale);
}

}  // namespace Quarro
