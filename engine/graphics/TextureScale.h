#pragma once

#include "engine/graphics/Bitmap.h"

// Pictures in another size, each pixel as the nearest one of the original has it: for what must stay sharp.
namespace Engine::TextureScale {

Bitmap Point(const Bitmap& original, int width, int height);
// So many times as wide and high, down to whole pixels.
Bitmap PointScale(const Bitmap& original, float factor);

}  // namespace Engine::TextureScale
