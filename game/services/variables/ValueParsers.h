#pragma once

#include "game/Namespaces.h"

#include <optional>
#include <string_view>

namespace RemoteVariables {

template <class T>
using ValueParser = std::optional<T> (*)(std::string_view text);

// Numbers as people type them into a table: "-3", "(3)", "1,000", "1.5e3", "3 ", the same in every country.
// A whole number may have a point, if nothing but zeros follows.
std::optional<int> TryParseIntValue(std::string_view text);
std::optional<float> TryParseFloatValue(std::string_view text);
// The words true and false in any case.
std::optional<bool> TryParseBoolValue(std::string_view text);

}  // namespace RemoteVariables
