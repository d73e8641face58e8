/*
 * Holds a colour as four floats and combines colours channel by channel, opacity included. Results
 * aren't clamped, so they can leave the range from 0 to 1.
 */
#pragma once

namespace Engine {

// Red, green, blue and opacity, each from 0 to 1, not premultiplied.
struct Color {
    float R = 1;
    float G = 1;
    float B = 1;
    float A = 1;

    constexpr Color WithAlpha(float alpha) const { return {R, G, B, alpha}; }
    constexpr Color operator*(const Color& o) const { return {R * o.R, G * o.G, B * o.B, A * o.A}; }
    constexpr bool operator==(const Color&) const = default;

    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Transparent() { return {0, 0, 0, 0}; }
};

// With `t` at 0.25, a channel going from 0.2 to 0.6 becomes 0.3.
constexpr Color Lerp(const Color& a, const Color& b, float t) {
    return {a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t};
}

}  // namespace Engine
