#pragma once

#include "engine/flow/Property.h"
#include "game/app/values/InputDevicesMapData.h"
#include "game/input/glyphs/ExtendedSystemInputEnum.h"
#include "game/input/glyphs/GlyphsCatalog.h"
#include "game/input/glyphs/KeyboardGlyphsBuilder.h"

namespace Quarro {

class InputModel;

// Knows how the buttons look on what the player has in his hands.
class InputGlyphsManager {
public:
    // Null where no device has such a button, and for who plays with his fingers.
    using Glyph = std::shared_ptr<const GlyphContent>;

    void Construct(InputModel& input, const GlyphsCatalog& catalog);

    Stream<Glyph> ObserveGlyphs(SystemInputEnum input) const;
    // Of the first of them that a device has, the one used last being asked first.
    Stream<Glyph> ObserveGlyphs(const std::vector<ExtendedSystemInputEnum>& inputs) const;

private:
    using Alternative = std::vector<SystemInputEnum>;

    Stream<Glyph> Observe(std::vector<Alternative> alternatives) const;
    Glyph Find(const InputDevicesMapData& devices, const std::vector<Alternative>& alternatives) const;
    Glyph FindOn(const IControllerMap& controller, const Alternative& inputs) const;

    InputModel* _input = nullptr;
    const GlyphsCatalog* _catalog = nullptr;
    KeyboardGlyphsBuilder _pcKeyboardGlyphsBuilder{ControllerTypeEnum::PcKeyboard};
    KeyboardGlyphsBuilder _macKeyboardGlyphsBuilder{ControllerTypeEnum::MacKeyboard};
};

}  // namespace Quarro
