#pragma once

#include "engine/animation/Sequence.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLabel.h"
#include "game/input/glyphs/InputGlyphsManager.h"

namespace Quarro {

// Shows which button to press, as it looks on the player's current device. When he switches devices, the old
// picture shrinks and the new one grows. Template: "ui/controls/GlyphHint".
class ControlGlyphHint : public ComponentOf<ControlGlyphHint, UiElement> {
public:
    static void Describe(Description<ControlGlyphHint>& fields);
    void Construct(InputGlyphsManager& glyphs);

    // Sets the action whose button is shown. `None` hides the picture.
    void SetAction(ExtendedSystemInputEnum action) { _actions.Set({action}); }

private:
    void SetGlyph(const InputGlyphsManager::Glyph& glyph);
    void Show(const GlyphContent& glyph);
    void ShowIcon(UiImage& image, const GlyphContent& glyph) const;

    // Alternatives: the hint shows the first one for which the player's device has a button.
    Property<std::vector<ExtendedSystemInputEnum>> _actions;
    // An icon whose longer side has this length, in canvas units, is drawn at scale 1.
    float _pixelsPerIconUnit = 30;
    Ref<SceneObject> _keyContainer, _gamepadButtonContainer, _specialContainer;
    Ref<UiImage> _keyIcon, _gamepadButtonIcon, _specialIcon;
    Ref<UiLabel> _keyText, _gamepadButtonText;

    Tween _animation;
    bool _hasActiveGlyphHint = false;
};

}  // namespace Quarro
