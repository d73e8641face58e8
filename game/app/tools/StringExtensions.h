#pragma once

#include "engine/base/Guid.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>
#include <string_view>

namespace Corvane::SDK::Utils {

// Converts "LevelAttempt" to "level_attempt".
std::string ToUnderscoreCase(std::string_view text);

// Parses a GUID from the 32 hex digits of its bytes in little-endian order: within each of the first three
// groups, the bytes are reversed compared with the usual text. None if the digits are invalid.
std::optional<Guid> ToGuid(std::string_view digits);

}  // namespace Corvane::SDK::Utils
