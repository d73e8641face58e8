#pragma once

#include "engine/base/Rect.h"

#include <vector>

namespace Engine {

struct Bitmap;

// What of a picture is worth drawing, and what it hides: from 0 to 1 from its lower left corner.
struct PictureShape {
    // The largest upright part that nothing shines through, or nearly that.
    Rect Solid;
    // All that is not clear lies in these, which don't overlap. None: it is drawn whole.
    std::vector<Rect> Parts;

    static PictureShape Of(const Bitmap& bitmap);
};

}  // namespace Engine
