#pragma once

#include "engine/data/Description.h"
#include "engine/graphics/RenderQueue.h"

#include <span>

namespace Engine {

struct LineStyle {
    static void Describe(Description<LineStyle>& fields);

    float StartWidth = 0.1f;
    float EndWidth = 0.1f;
    Color StartColor;
    Color EndColor;
    // Whether the last point is joined with the first.
    bool IsClosed = false;
};

// Draws a smooth-edged line through the points.
void DrawLine(RenderQueue& queue, const DrawOptions& options, std::span<const Vector2> points,
              const LineStyle& style, const Matrix& toWorld, const Color& tint = {});

}  // namespace Engine
