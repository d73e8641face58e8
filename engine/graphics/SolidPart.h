#pragma once

#include "engine/base/Rect.h"

namespace Engine {

struct Bitmap;

// The largest upright part of a picture that nothing shines through, from 0 to 1 from its lower left corner.
// A little may be missing at its sides.
Rect SolidPart(const Bitmap& bitmap);

}  // namespace Engine
