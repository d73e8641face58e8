#pragma once

#include "engine/graphics/RenderQueue.h"

namespace Engine {

class Sprite;

enum class SpriteMode {
    // Stretched as a whole.
    Simple,
    // Its border keeps its size, the middle is stretched.
    Sliced,
    // Its border keeps its size, the middle is repeated; the last piece is cut.
    Tiled,
};

// Fills a rectangle with a sprite, if the camera can see it. The look's texture is set here.
void DrawSprite(RenderQueue& queue, Look look, Sprite& sprite, const Rect& place, SpriteMode mode,
                const Matrix& toWorld, std::uint32_t tint);

// Whether a rectangle of something's own space may reach into what a camera sees.
bool IsVisible(const Rect& visible, const Rect& place, const Matrix& toWorld);

}  // namespace Engine
