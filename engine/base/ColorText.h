#pragma once

#include "engine/base/Color.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// The game's own colours, from assets/Palette.json. Templates, art and texts use the same names as the code.
using ColorPalette = std::map<std::string, Color>;
void SetPalette(ColorPalette colors);
// Returns magenta and logs an error if the palette has no such colour.
Color PaletteColor(std::string_view name);

// Accepts "#ffcc00", "#ffcc0080" with opacity, the name of a palette colour, or a common name such as "red".
// Returns no value for any other text.
std::optional<Color> ParseColor(std::string_view text);

}  // namespace Engine
