#pragma once

#include "engine/base/Color.h"

#include <optional>
#include <string_view>

namespace Engine {

// "#ffcc00", with opacity "#ffcc0080", or one of a few names; none if it is neither.
std::optional<Color> ParseColor(std::string_view text);

}  // namespace Engine
