#pragma once

#include "game/Namespaces.h"

#include <optional>
#include <string_view>

namespace RemoteVariables {

template <class T>
using ValueParser = std::optional<T> (*)(std::string_view text);

// Parse numbers as people type them into a spreadsheet: "-3", "(3)" for -3, "1,000", "1.5e3", "3 ". The
// locale makes no difference. Both return nothing if the text isn't a number or is out of range. An int may
// be written as "3.0", but not as "3.5".
std::optional<int> TryParseIntValue(std::string_view text);
std::optional<float> TryParseFloatValue(std::string_view text);
// Accepts "true" and "false", whether in capitals or small letters.
std::optional<bool> TryParseBoolValue(std::string_view text);

}  // namespace RemoteVariables
