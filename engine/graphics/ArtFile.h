#pragma once

#include "engine/base/Vector2.h"
#include "engine/base/Vector4.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Recoloring.h"

#include <memory>
#include <string>

namespace Engine {

class Assets;

// A picture file, read but not yet rendered: an SVG, which is rendered again for each size, or a PNG.
//
// An SVG can have extra attributes in its root element, with lengths in its own pixels:
//   data-pivot="0.5 0"           the point at the object's position, 0 to 1 from the lower left corner
//   data-border="12 12 12 12"    edges that don't stretch with the picture: left, bottom, right, top
//   data-soft="yes"              for art without sharp edges: never rendered larger than its own size
//   data-detail="0.5"            for distant art: half the screen's pixels along each side are enough
// Colours can come from the palette: fill="var(--Gold)". Shapes, paths and gradients are rendered; text,
// images, patterns, filters, clipping, masks and <use> aren't.
struct ArtFile {
    // Returns null and logs an error if the file is missing or damaged.
    static std::shared_ptr<const ArtFile> Read(const std::string& path);
    // Reads the PNG at an address, or the SVG if there is no PNG.
    static std::shared_ptr<const ArtFile> Read(const Assets& assets, const std::string& address);

    // Renders an SVG at this size in pixels; a PNG keeps its own size. Any thread may call this. Returns an
    // empty bitmap if the file is damaged.
    Bitmap Render(int width, int height, const Recoloring& recoloring = {}) const;

    std::string Path;
    // The file's contents, but not the start of an SVG's root element: `Render` writes that for each size.
    std::string Data;
    // The part of an SVG that is shown: "0 0 100 50".
    std::string ViewBox;
    Vector2 Size;
    Vector2 Pivot{0.5f, 0.5f};
    Vector4 Border;
    float Detail = 1;
    bool IsSvg = false;
    bool IsSoft = false;
};

}  // namespace Engine
