#pragma once

#include "engine/base/Vector2.h"
#include "engine/base/Vector4.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Recolouring.h"

#include <memory>
#include <string>

namespace Engine {

class Assets;

// A picture as its artist left it: an SVG, drawn anew for each size, or a PNG.
//
// An SVG can say more of itself in its first element, in its own pixels:
//   data-pivot="0.5 0"           the point that lies at the object's place, 0 to 1 from the lower left corner
//   data-border="12 12 12 12"    left, bottom, right, top: what keeps its size when the rest is stretched
//   data-soft="yes"              it has no edges, so it never needs more pixels than its own
//   data-detail="0.5"            it lies far off: on either side, half the pixels of the screen are enough
// Its colours can be the palette's: fill="var(--Gold)". Shapes, paths and gradients are drawn; texts,
// filters, clips, masks and <use> are not.
struct ArtFile {
    // Null, with a line in the log, if there is no such file or it is damaged.
    static std::shared_ptr<const ArtFile> Read(const std::string& path);
    // An address names a PNG if there is one, else an SVG.
    static std::shared_ptr<const ArtFile> Read(const Assets& assets, const std::string& address);

    // Draws it in this size. Any thread may. Empty if it turns out to be damaged.
    Bitmap Draw(int width, int height, const Recolouring& colors = {}) const;

    std::string Path;
    // The whole file; of an SVG, what follows the size in its first element.
    std::string Data;
    // An SVG's part of the world that is shown: "0 0 100 50".
    std::string ViewBox;
    Vector2 Size;
    Vector2 Pivot{0.5f, 0.5f};
    Vector4 Border;
    float Detail = 1;
    bool IsDrawn = false;
    bool IsSoft = false;
};

}  // namespace Engine
