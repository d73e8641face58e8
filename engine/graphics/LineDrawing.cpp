#include "engine/graphics/LineDrawing.h"

#include "engine/data/Describe.h"

#include <algorithm>

namespace Engine {

namespace {

// The longest miter, in half line widths. Corners that would need a longer one get none.
constexpr float MaxMiter = 3;

// Returns the offset from the middle of a line to its left edge at `point`, in half line widths. At corners
// it is longer than 1, so that the line keeps its width.
Vector2 EdgeOffset(Vector2 previous, Vector2 point, Vector2 next) {
    Vector2 inDirection = (point - previous).Normalized(), outDirection = (next - point).Normalized();
    if (inDirection == Vector2{}) inDirection = outDirection;
    if (outDirection == Vector2{}) outDirection = inDirection;
    Vector2 normal{-inDirection.Y, inDirection.X}, tangent = (inDirection + outDirection).Normalized();
    Vector2 miter{-tangent.Y, tangent.X};
    float cos = Dot(miter, normal);
    return cos > 1 / MaxMiter ? miter / cos : normal;
}

}  // namespace

void LineStyle::Describe(Description<LineStyle>& fields) {
    fields.Add("StartWidth", &LineStyle::StartWidth)
        .Add("EndWidth", &LineStyle::EndWidth)
        .Add("StartColor", &LineStyle::StartColor)
        .Add("EndColor", &LineStyle::EndColor)
        .Add("IsClosed", &LineStyle::IsClosed);
}

void DrawLine(RenderQueue& queue, const DrawOptions& options, std::span<const Vector2> points,
              const LineStyle& style, const Matrix& toWorld, const Color& tint) {
    int count = static_cast<int>(points.size());
    int segmentCount = style.IsClosed ? count : count - 1;
    if (count < 2) return;

    // Four points across the line: each edge fades out from half a pixel inside to half a pixel outside.
    float halfPixel = 0.5f / queue.PixelsPerUnit();
    Vertex previousVertices[4];
    std::span<Vertex> vertices = queue.AddQuads(options, segmentCount * 3);
    for (int i = 0; i <= segmentCount; ++i) {
        int index = i % count;
        bool hasEnds = !style.IsClosed;
        Vector2 point = toWorld.TransformPoint(points[index]);
        Vector2 previous =
            hasEnds && index == 0 ? point : toWorld.TransformPoint(points[(index + count - 1) % count]);
        Vector2 next =
            hasEnds && index == count - 1 ? point : toWorld.TransformPoint(points[(index + 1) % count]);
        Vector2 edgeOffset = EdgeOffset(previous, point, next);

        float t = static_cast<float>(i) / segmentCount;
        float scale = std::sqrt(std::abs(toWorld.Determinant()));
        float halfWidth = (style.StartWidth + (style.EndWidth - style.StartWidth) * t) * scale / 2;
        Color color = Lerp(style.StartColor, style.EndColor, t) * tint;
        // Lines can't be drawn thinner than a pixel, so they get fainter instead.
        color.A *= std::min(1.0f, halfWidth / halfPixel);
        float inner = std::max(halfWidth - halfPixel, 0.0f),
              outer = std::max(halfWidth, halfPixel) + halfPixel;
        std::uint32_t solidTint = PackTint(color), clearTint = PackTint(color.WithAlpha(0));
        Vertex currentVertices[4] = {{point - edgeOffset * outer, {}, clearTint},
                                     {point - edgeOffset * inner, {}, solidTint},
                                     {point + edgeOffset * inner, {}, solidTint},
                                     {point + edgeOffset * outer, {}, clearTint}};
        for (int strip = 0; i > 0 && strip < 3; ++strip) {
            Vertex* quad = &vertices[((i - 1) * 3 + strip) * 4];
            quad[0] = previousVertices[strip];
            quad[1] = previousVertices[strip + 1];
            quad[2] = currentVertices[strip + 1];
            quad[3] = currentVertices[strip];
        }
        std::copy(currentVertices, currentVertices + 4, previousVertices);
    }
}

}  // namespace Engine
