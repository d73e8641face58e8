#pragma once

#include "engine/base/Guid.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>
#include <string_view>

namespace Corvane::SDK::Utils {

// Converts "LevelAttempt" to "level_attempt".
std::string ToUnderscoreCase(std::string_view text);

// Parses the 16 bytes of an identifier, in memory order, from 32 hex digits. In memory, the bytes of the
// first three groups are reversed compared with an identifier's usual text. None if the digits are invalid.
std::optional<Guid> ToGuid(std::string_view digits);

}  // namespace Corvane::SDK::Utils
