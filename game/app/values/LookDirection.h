/*
 * Gives a left or right facing as a side flag or a unit vector.
 */
#pragma once

#include "engine/base/Vector2.h"
#include "game/app/values/DirectionEnum.h"

namespace Quarro {

NAMED_ENUM(LookDirection, Left = 0, Right = 1)

constexpr DirectionEnum ToUniversalDir(LookDirection direction) {
    // A cast wouldn't do: `Left` is 0 here, but 1 in `DirectionEnum`.
    return direction == LookDirection::Left ? DirectionEnum::Left : DirectionEnum::Right;
}
constexpr Vector2 ToVector2(LookDirection direction) {
    return {direction == LookDirection::Left ? -1.0f : 1.0f, 0};
}

}  // namespace Quarro
