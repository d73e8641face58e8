#pragma once

#include "engine/base/EnumNames.h"
#include "engine/graphics/RenderQueue.h"

namespace Engine {

class Sprite;

// How a sprite fills a rectangle:
//   Simple   the whole sprite is stretched
//   Sliced   the border keeps its width, and the middle is stretched
//   Tiled    the border keeps its width, and the middle is repeated; the last copy is cut to fit
NAMED_ENUM(SpriteMode, Simple, Sliced, Tiled)

// Fills a rectangle in local coordinates with a sprite, unless it is out of view. Takes the texture and the
// solid area from the sprite, not from `options`.
void DrawSprite(RenderQueue& queue, DrawOptions options, Sprite& sprite, const Rect& area, SpriteMode mode,
                const Matrix& toWorld, std::uint32_t tint);

// Whether a rectangle in local coordinates may reach into the visible part of the world.
bool IsVisible(const Rect& visible, const Rect& area, const Matrix& toWorld);

}  // namespace Engine
