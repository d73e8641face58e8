#pragma once

#include "engine/base/Vector2.h"

namespace Engine {

// A 2D transform: p -> (A*x + C*y + X, B*x + D*y + Y). Rotates, scales, mirrors and moves.
struct Matrix {
    float A = 1;
    float B = 0;
    float C = 0;
    float D = 1;
    float X = 0;
    float Y = 0;

    // Scales first, then rotates counter-clockwise, then moves.
    static Matrix Compose(Vector2 position, float radians, Vector2 scale) {
        float cos = std::cos(radians), sin = std::sin(radians);
        return {cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, position.X, position.Y};
    }

    constexpr Vector2 TransformPoint(Vector2 p) const {
        return {A * p.X + C * p.Y + X, B * p.X + D * p.Y + Y};
    }
    constexpr Vector2 TransformDirection(Vector2 d) const { return {A * d.X + C * d.Y, B * d.X + D * d.Y}; }
    // Applies `m` first, then this.
    constexpr Matrix operator*(const Matrix& m) const {
        Vector2 x = TransformDirection({m.A, m.B}), y = TransformDirection({m.C, m.D}),
                p = TransformPoint({m.X, m.Y});
        return {x.X, x.Y, y.X, y.Y, p.X, p.Y};
    }
    constexpr float Determinant() const { return A * D - B * C; }
    // A transform with a scale of 0 has no inverse: then only the movement is undone.
    constexpr Matrix Inverse() const {
        float det = Determinant();
        if (det == 0) return {1, 0, 0, 1, -X, -Y};
        Matrix inverse{D / det, -B / det, -C / det, A / det, 0, 0};
        Vector2 translation = inverse.TransformDirection({-X, -Y});
        inverse.X = translation.X;
        inverse.Y = translation.Y;
        return inverse;
    }
    constexpr bool operator==(const Matrix&) const = default;
};

}  // namespace Engine
