#pragma once

#include "engine/base/EnumNames.h"
#include "game/app/values/TransformationSettings.h"

namespace Quarro {

// The rough orientation of a placed object, as flags: upright, on one of its sides, or upside down.
NAMED_ENUM(ViewPlacement, None = 0, Normal = 1, ClockwiseSide = 2, CounterClockwiseSide = 4, AnySide = 6,
           UpsideDown = 8)

constexpr bool Overlaps(ViewPlacement a, ViewPlacement b) {
    return (static_cast<int>(a) & static_cast<int>(b)) != 0;
}

// Expects a rotation from -180 to 180 degrees.
ViewPlacement ToPlacement(const TransformationSettings& settings);

}  // namespace Quarro
