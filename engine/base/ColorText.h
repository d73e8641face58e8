#pragma once

#include "engine/base/Color.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// "#ffcc00", with opacity "#ffcc0080", or a name: one of the palette's, or of a few plain ones such as "red".
// None if it is neither.
std::optional<Color> ParseColor(std::string_view text);

// The game's own colours, from assets/Palette.json. Templates, art and texts name them as code does.
using ColorPalette = std::map<std::string, Color>;
void SetPalette(ColorPalette colors);
// Magenta, with a line in the log, if there is none of that name.
Color PaletteColor(std::string_view name);

}  // namespace Engine
