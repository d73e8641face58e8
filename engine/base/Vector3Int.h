/*
 * Gives whole-numbered cells with depth their arithmetic, exact equality and a hash, so that they
 * can be keys in unordered containers.
 */
#pragma once

#include "engine/base/Vector2Int.h"

#include <cstddef>
#include <functional>

namespace Engine {

// A cell of a three-dimensional grid.
struct Vector3Int {
    int X = 0;
    int Y = 0;
    int Z = 0;

    constexpr Vector2Int XY() const { return {X, Y}; }
    constexpr Vector3Int operator+(const Vector3Int& o) const { return {X + o.X, Y + o.Y, Z + o.Z}; }
    constexpr Vector3Int operator-(const Vector3Int& o) const { return {X - o.X, Y - o.Y, Z - o.Z}; }
    constexpr bool operator==(const Vector3Int&) const = default;
};

}  // namespace Engine

template <>
struct std::hash<Engine::Vector3Int> {
    std::size_t operator()(const Engine::Vector3Int& v) const noexcept {
        // Builds on the hash of `XY`, so equal cells hash equally. A negative z wraps around to a
        // large unsigned number, which is well defined.
        return std::hash<Engine::Vector2Int>()(v.XY()) * 31 + static_cast<std::size_t>(v.Z);
    }
};
