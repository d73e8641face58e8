#pragma once

#include "engine/base/Guid.h"
#include "game/Namespaces.h"

#include <optional>
#include <string>
#include <string_view>

namespace Corvane::SDK::Utils {

// "LevelAttempt" becomes "level_attempt".
std::string ToUnderscoreCase(std::string_view text);

// From 32 digits in the order of memory, where the first three groups stand the other way round than in an
// identifier's text. None if they are no such digits.
std::optional<Guid> ToGuid(std::string_view digits);

}  // namespace Corvane::SDK::Utils
