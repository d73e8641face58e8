#pragma once

#include "game/Namespaces.h"

#include <string>

namespace Corvane::SDK::Utils::TimeUtils {

// What a timer shows, from its largest unit on: "1d 01:01" (no seconds), "01:02:05", "01:05", "00:05".
std::string ToShortString(int seconds);

}  // namespace Corvane::SDK::Utils::TimeUtils
