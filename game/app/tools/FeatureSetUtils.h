#pragma once

#include "game/Namespaces.h"

// Features that are switched on or off for the whole game.
namespace Quarro::Utils::FeatureSetUtils {

// Whether a failed level restarts by itself, without showing its result.
constexpr bool IsAutoRestart() { return true; }

}  // namespace Quarro::Utils::FeatureSetUtils
