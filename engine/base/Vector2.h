/*
 * Provides two-dimensional float arithmetic as small values that are passed by copy. The compound
 * operators are built on the plain ones, and `Length`, `Normalized` and `Distance` all rest on
 * `SqrLength`. Equality is exact, with no tolerance for rounding.
 */
#pragma once

#include <cmath>

namespace Engine {

// A point, a direction or a size. In world units unless stated otherwise; y points up.
struct Vector2 {
    float X = 0;
    float Y = 0;

    constexpr Vector2 operator+(Vector2 o) const { return {X + o.X, Y + o.Y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {X - o.X, Y - o.Y}; }
    constexpr Vector2 operator-() const { return {-X, -Y}; }
    constexpr Vector2 operator*(float s) const { return {X * s, Y * s}; }
    // Multiplies part by part, as when scaling a size by a different factor on each axis. `Dot`
    // gives the scalar product.
    constexpr Vector2 operator*(Vector2 o) const { return {X * o.X, Y * o.Y}; }
    constexpr Vector2 operator/(float s) const { return {X / s, Y / s}; }
    constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    constexpr Vector2& operator*=(float s) { return *this = *this * s; }
    constexpr bool operator==(const Vector2&) const = default;

    constexpr float SqrLength() const { return X * X + Y * Y; }
    float Length() const { return std::sqrt(SqrLength()); }
    // Returns zero if the vector is too short to have a direction.
    Vector2 Normalized() const {
        float length = Length();
        // The limit also prevents a division by zero. (3, 4) has length 5 and becomes (0.6, 0.8).
        return length > 1e-5f ? *this / length : Vector2{};
    }

    static constexpr Vector2 One() { return {1, 1}; }
    static constexpr Vector2 Up() { return {0, 1}; }
    static constexpr Vector2 Right() { return {1, 0}; }
};

constexpr Vector2 operator*(float s, Vector2 v) { return v * s; }
constexpr float Dot(Vector2 a, Vector2 b) { return a.X * b.X + a.Y * b.Y; }
// Positive if `b` points counterclockwise from `a`: for `Right` and `Up` it is 1 * 1 - 0 * 0 = 1.
constexpr float Cross(Vector2 a, Vector2 b) { return a.X * b.Y - a.Y * b.X; }
// `t` isn't clamped: 1.5 goes half the distance beyond `b`.
constexpr Vector2 Lerp(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }

}  // namespace Engine
