#pragma once

namespace Engine {

// Four numbers: the margins of a rectangle (left, bottom, right, top) or a shader value.
struct Vector4 {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 0;

    constexpr bool operator==(const Vector4&) const = default;
};

}  // namespace Engine
