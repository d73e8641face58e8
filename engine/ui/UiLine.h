#pragma once

#include "engine/graphics/LineDrawing.h"
#include "engine/ui/UiGraphic.h"

#include <vector>

namespace Engine {

// Shows a line through points in its object's own coordinates.
class UiLine : public ComponentOf<UiLine, UiGraphic> {
public:
    static void Describe(Description<UiLine>& fields);

    UiLine();

    std::vector<Vector2> Points;
    // Widths are in canvas units.
    LineStyle Style;

    void Draw(const UiPass& pass) override;
};

}  // namespace Engine
