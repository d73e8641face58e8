#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>

namespace Engine {
class Sprite;
}

namespace Quarro {

// What a glyph is drawn on: a key, a round button, or nothing.
NAMED_ENUM(GlyphTypeEnum, Key, GamepadButton, Special)

// The picture of a button, for hints.
struct GlyphContent {
    static void Describe(Description<GlyphContent>& fields);

    GlyphTypeEnum Type = GlyphTypeEnum::Key;
    // The label, shown if there is no icon.
    std::string Char;
    std::shared_ptr<Sprite> Icon;
    bool FlipX = false;
    bool FlipY = false;
    // In degrees, counter-clockwise.
    float Rotation = 0;
    // How far an icon at scale 1 is moved, in canvas units. Larger icons are moved farther.
    Vector2 Offset;
};

}  // namespace Quarro
