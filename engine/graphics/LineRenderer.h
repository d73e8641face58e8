#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/LineDrawing.h"

#include <vector>

namespace Engine {

// Shows a line through points around its object.
class LineRenderer : public ComponentOf<LineRenderer, Drawable> {
public:
    static void Describe(Description<LineRenderer>& fields);

    std::vector<Vector2> Points;
    LineStyle Style;

    void Draw(const DrawPass& pass) override;
};

}  // namespace Engine
