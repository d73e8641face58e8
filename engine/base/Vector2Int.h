#pragma once

#include "engine/base/Vector2.h"

#include <cmath>
#include <cstddef>
#include <functional>

namespace Engine {

// A cell of a grid, or the offset between two.
struct Vector2Int {
    int X = 0;
    int Y = 0;

    constexpr Vector2Int operator+(Vector2Int o) const { return {X + o.X, Y + o.Y}; }
    constexpr Vector2Int operator-(Vector2Int o) const { return {X - o.X, Y - o.Y}; }
    constexpr Vector2Int operator-() const { return {-X, -Y}; }
    constexpr Vector2Int operator*(int s) const { return {X * s, Y * s}; }
    constexpr Vector2Int& operator+=(Vector2Int o) { return *this = *this + o; }
    constexpr bool operator==(const Vector2Int&) const = default;

    constexpr explicit operator Vector2() const { return {static_cast<float>(X), static_cast<float>(Y)}; }
};

// Rounds to the nearest integer. Halves go to the even neighbour: 2.5 becomes 2.
inline int RoundToInt(float value) { return static_cast<int>(std::lrint(value)); }
inline Vector2Int RoundToVector2Int(Vector2 v) { return {RoundToInt(v.X), RoundToInt(v.Y)}; }

}  // namespace Engine

template <>
struct std::hash<Engine::Vector2Int> {
    std::size_t operator()(Engine::Vector2Int v) const noexcept {
        return std::hash<long long>()(static_cast<long long>(v.X) << 32 ^ static_cast<unsigned>(v.Y));
    }
};
