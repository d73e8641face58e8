#pragma once

#include "engine/base/Color.h"
#include "engine/base/Vector2.h"

#include <cstdint>

namespace Engine {

// One corner of a mesh, as the renderer expects it. The tint is multiplied with the texture.
struct Vertex {
    Vector2 Position;
    Vector2 Uv;
    std::uint32_t Tint = 0xffffffff;
};

// Packs a colour for a vertex, with red in the lowest byte.
constexpr std::uint32_t PackTint(const Color& color) {
    auto byte = [](float value) {
        float clamped = value < 0 ? 0 : value > 1 ? 1 : value;
        return static_cast<std::uint32_t>(clamped * 255 + 0.5f);
    };
    return byte(color.R) | byte(color.G) << 8 | byte(color.B) << 16 | byte(color.A) << 24;
}

}  // namespace Engine
