#pragma once

#include "game/input/devices/ControllerMaps.h"
#include "game/input/glyphs/GlyphContent.h"

#include <memory>
#include <string>
#include <unordered_map>

namespace Quarro {

// Makes glyphs for keys, labelled as on a PC or Mac keyboard.
class KeyboardGlyphsBuilder {
public:
    // `keyboard` must be `PcKeyboard` or `MacKeyboard`.
    explicit KeyboardGlyphsBuilder(ControllerTypeEnum keyboard);

    // Returns null if none of the keys has a label.
    std::shared_ptr<const GlyphContent> GetGlyph(const KeyCombo& combo) const;

private:
    std::unordered_map<Key, std::string> _map;
};

}  // namespace Quarro
