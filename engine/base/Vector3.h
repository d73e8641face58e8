/*
 * Extends the two-dimensional arithmetic by a depth, which takes part in every operation,
 * including lengths and equality. Code that only cares about the place on the plane has to go
 * through `XY` first.
 */
#pragma once

#include "engine/base/Vector2.h"

namespace Engine {

// A position with depth. Depth only decides the drawing order of objects with the same sorting order: those
// with a greater z are further back.
struct Vector3 {
    float X = 0;
    float Y = 0;
    float Z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : X(x), Y(y), Z(z) {}
    // Not explicit, so a `Vector2` can stand where a `Vector3` is expected, at depth 0. The
    // operators are members, so this works only for their right operand.
    constexpr Vector3(Vector2 v, float z = 0) : X(v.X), Y(v.Y), Z(z) {}

    constexpr Vector2 XY() const { return {X, Y}; }
    constexpr Vector3 operator+(const Vector3& o) const { return {X + o.X, Y + o.Y, Z + o.Z}; }
    constexpr Vector3 operator-(const Vector3& o) const { return {X - o.X, Y - o.Y, Z - o.Z}; }
    constexpr Vector3 operator-() const { return {-X, -Y, -Z}; }
    constexpr Vector3 operator*(float s) const { return {X * s, Y * s, Z * s}; }
    constexpr Vector3 operator*(const Vector3& o) const { return {X * o.X, Y * o.Y, Z * o.Z}; }
    constexpr Vector3 operator/(float s) const { return {X / s, Y / s, Z / s}; }
    constexpr Vector3& operator+=(const Vector3& o) { return *this = *this + o; }
    constexpr Vector3& operator-=(const Vector3& o) { return *this = *this - o; }
    constexpr bool operator==(const Vector3&) const = default;

    // Depth counts here too, and so in `Distance`: (3, 4, 12) has length 13, while its `XY` has
    // length 5.
    constexpr float SqrLength() const { return X * X + Y * Y + Z * Z; }
    float Length() const { return std::sqrt(SqrLength()); }

    static constexpr Vector3 One() { return {1, 1, 1}; }
};

constexpr Vector3 Lerp(const Vector3& a, const Vector3& b, float t) { return a + (b - a) * t; }
inline float Distance(const Vector3& a, const Vector3& b) { return (a - b).Length(); }

}  // namespace Engine
