#pragma once

#include "engine/base/Rect.h"

#include <vector>

namespace Engine {

struct Bitmap;

// Which parts of a picture are worth drawing, and which part hides everything behind it. Coordinates go from
// (0, 0) lower left to (1, 1) upper right.
struct PictureShape {
    // The largest fully opaque rectangle, or nearly the largest.
    Rect SolidArea;
    // Rectangles that don't overlap and contain everything visible. If empty, the picture is drawn whole.
    std::vector<Rect> Parts;

    static PictureShape FromBitmap(const Bitmap& bitmap);
};

}  // namespace Engine
