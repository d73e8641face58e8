#pragma once

#include "engine/flow/Property.h"
#include "game/app/values/InputDevicesMapData.h"
#include "game/input/glyphs/ExtendedSystemInputEnum.h"
#include "game/input/glyphs/GlyphsCatalog.h"
#include "game/input/glyphs/KeyboardGlyphsBuilder.h"

namespace Quarro {

class InputModel;

// Provides the pictures of buttons as they look on the player's current device.
class InputGlyphsManager {
public:
    // A button's picture. Null if there is none for the player's devices, and while he uses touch.
    using Glyph = std::shared_ptr<const GlyphContent>;

    void Construct(InputModel& input, const GlyphsCatalog& catalog);

    Stream<Glyph> ObserveGlyphs(SystemInputEnum input) const;
    // Emits the glyph of the first of these inputs for which the last used device has a button. If that
    // device has no button for any of them, the device used before it decides, and so on.
    Stream<Glyph> ObserveGlyphs(const std::vector<ExtendedSystemInputEnum>& inputs) const;

private:
    using InputCombination = std::vector<SystemInputEnum>;

    Stream<Glyph> ObserveAlternatives(std::vector<InputCombination> alternatives) const;
    Glyph Find(const InputDevicesMapData& devices, const std::vector<InputCombination>& alternatives) const;
    Glyph FindOnController(const IControllerMap& controller, const InputCombination& inputs) const;

    InputModel* _input = nullptr;
    const GlyphsCatalog* _catalog = nullptr;
    KeyboardGlyphsBuilder _pcKeyboardGlyphsBuilder{ControllerTypeEnum::PcKeyboard};
    KeyboardGlyphsBuilder _macKeyboardGlyphsBuilder{ControllerTypeEnum::MacKeyboard};
};

}  // namespace Quarro
