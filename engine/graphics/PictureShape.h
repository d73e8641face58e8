#pragma once

#include "engine/base/Rect.h"

#include <vector>

namespace Engine {

struct Bitmap;

// Which parts of a picture are worth drawing, and what it hides: from 0 to 1, from its lower left corner.
struct PictureShape {
    // The largest upright rectangle that nothing shows through, or nearly the largest.
    Rect Solid;
    // Rectangles that don't overlap and contain everything visible. If there are none, it is drawn whole.
    std::vector<Rect> Parts;

    static PictureShape Of(const Bitmap& bitmap);
};

}  // namespace Engine
