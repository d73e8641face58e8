#pragma once

#include "engine/graphics/Bitmap.h"

// Resizes pictures by taking the nearest pixel of the original: for pictures that must stay sharp.
namespace Engine::TextureScale {

Bitmap Point(const Bitmap& original, int width, int height);
// Scales both sides by `factor`, rounded down to whole pixels.
Bitmap PointScale(const Bitmap& original, float factor);

}  // namespace Engine::TextureScale
