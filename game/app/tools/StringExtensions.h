#pragma once

#include "engine/base/Guid.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>
#include <string_view>

namespace Corvane::SDK::Utils {

// "LevelAttempt" becomes "level_attempt".
std::string ToUnderscoreCase(std::string_view text);

// Parses 32 hex digits in memory order, where the bytes of the first three groups are reversed compared with
// an identifier's text. None if that fails.
std::optional<Guid> ToGuid(std::string_view digits);

}  // namespace Corvane::SDK::Utils
