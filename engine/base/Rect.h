#pragma once

#include "engine/base/Vector2.h"

#include <algorithm>

namespace Engine {

// An axis-aligned rectangle: its lower left corner and its size.
struct Rect {
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    static constexpr Rect MinMax(Vector2 min, Vector2 max) {
        return {min.X, min.Y, max.X - min.X, max.Y - min.Y};
    }
    static constexpr Rect Around(Vector2 center, Vector2 size) {
        return {center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y};
    }

    constexpr Vector2 Min() const { return {X, Y}; }
    constexpr Vector2 Max() const { return {X + Width, Y + Height}; }
    constexpr Vector2 Size() const { return {Width, Height}; }
    constexpr Vector2 Center() const { return {X + Width / 2, Y + Height / 2}; }
    // Points on the lower and left edges count as inside, those on the upper and right edges don't.
    constexpr bool Contains(Vector2 p) const {
        return p.X >= X && p.Y >= Y && p.X < X + Width && p.Y < Y + Height;
    }
    constexpr bool Overlaps(const Rect& o) const {
        return o.X < X + Width && X < o.X + o.Width && o.Y < Y + Height && Y < o.Y + o.Height;
    }
    // The smallest rectangle that covers both.
    constexpr Rect Union(const Rect& o) const {
        return MinMax({std::min(X, o.X), std::min(Y, o.Y)},
                      {std::max(Max().X, o.Max().X), std::max(Max().Y, o.Max().Y)});
    }
    constexpr bool operator==(const Rect&) const = default;
};

}  // namespace Engine
