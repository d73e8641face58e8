#pragma once

#include "engine/base/Vector3.h"

namespace Engine {

// The axis-aligned box around something in the world: its centre and its full size.
struct Bounds {
    Vector3 Center;
    Vector3 Size;

    constexpr Vector3 HalfSize() const { return Size / 2; }
    constexpr Vector3 Min() const { return Center - HalfSize(); }
    constexpr Vector3 Max() const { return Center + HalfSize(); }
    // Ignores depth. Points on the edges count as inside.
    constexpr bool Contains(Vector2 p) const {
        return p.X >= Min().X && p.Y >= Min().Y && p.X <= Max().X && p.Y <= Max().Y;
    }
    constexpr bool operator==(const Bounds&) const = default;
};

}  // namespace Engine
