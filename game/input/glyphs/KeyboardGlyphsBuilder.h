#pragma once

#include "game/input/devices/ControllerMaps.h"
#include "game/input/glyphs/GlyphContent.h"

#include <memory>
#include <string>
#include <unordered_map>

namespace Quarro {

// Makes glyphs of keys, as keyboards of that kind are labelled.
class KeyboardGlyphsBuilder {
public:
    // A PC's or a Mac's.
    explicit KeyboardGlyphsBuilder(ControllerTypeEnum keyboard);

    // Null for keys without a label.
    std::shared_ptr<const GlyphContent> GetGlyph(const KeyCombo& combo) const;

private:
    std::unordered_map<Key, std::string> _map;
};

}  // namespace Quarro
