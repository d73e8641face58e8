#pragma once

#include "game/Namespaces.h"

// What this build of the game does and what it leaves out.
namespace Quarro::Utils::FeatureSetUtils {

// A failed level starts again by itself; its result is not shown.
constexpr bool IsAutoRestart() { return true; }

}  // namespace Quarro::Utils::FeatureSetUtils
