#include "engine/graphics/LineDrawing.h"

#include "engine/data/Describe.h"

#include <algorithm>

namespace Engine {

namespace {

// In half line widths. Corners so sharp that they would need a longer miter get none.
constexpr float MaxMiter = 3;

// Returns the offset from the middle of a line to its left edge at `here`, in half line widths. At corners it
// is longer than 1, so that the line keeps its width.
Vector2 EdgeOffset(Vector2 before, Vector2 here, Vector2 after) {
    Vector2 in = (here - before).Normalized(), out = (after - here).Normalized();
    if (in == Vector2{}) in = out;
    if (out == Vector2{}) out = in;
    Vector2 side{-in.Y, in.X}, along = (in + out).Normalized();
    Vector2 miter{-along.Y, along.X};
    float cos = Dot(miter, side);
    return cos > 1 / MaxMiter ? miter / cos : side;
}

}  // namespace

void LineStyle::Describe(Description<LineStyle>& fields) {
    fields.Add("StartWidth", &LineStyle::StartWidth)
        .Add("EndWidth", &LineStyle::EndWidth)
        .Add("StartColor", &LineStyle::StartColor)
        .Add("EndColor", &LineStyle::EndColor)
        .Add("IsClosed", &LineStyle::IsClosed);
}

void DrawLine(RenderQueue& queue, const Look& look, std::span<const Vector2> points, const LineStyle& style,
              const Matrix& toWorld, const Color& tint) {
    int count = static_cast<int>(points.size());
    int segments = style.IsClosed ? count : count - 1;
    if (count < 2) return;

    // Four points across the line: each edge fades out from half a pixel inside to half a pixel outside.
    float fade = 0.5f / queue.PixelsPerUnit();
    Vertex before[4];
    std::span<Vertex> vertices = queue.AddQuads(look, segments * 3);
    for (int i = 0; i <= segments; ++i) {
        int here = i % count;
        bool hasEnds = !style.IsClosed;
        Vector2 point = toWorld.Point(points[here]);
        Vector2 previous = hasEnds && here == 0 ? point : toWorld.Point(points[(here + count - 1) % count]);
        Vector2 next = hasEnds && here == count - 1 ? point : toWorld.Point(points[(here + 1) % count]);
        Vector2 side = EdgeOffset(previous, point, next);

        float t = static_cast<float>(i) / segments;
        float scale = std::sqrt(std::abs(toWorld.Determinant()));
        float half = (style.StartWidth + (style.EndWidth - style.StartWidth) * t) * scale / 2;
        Color color = Lerp(style.StartColor, style.EndColor, t) * tint;
        // Lines can't be drawn thinner than a pixel, so they get fainter instead.
        color.A *= std::min(1.0f, half / fade);
        float inner = std::max(half - fade, 0.0f), outer = std::max(half, fade) + fade;
        std::uint32_t solid = PackTint(color), clear = PackTint(color.WithAlpha(0));
        Vertex now[4] = {{point - side * outer, {}, clear},
                         {point - side * inner, {}, solid},
                         {point + side * inner, {}, solid},
                         {point + side * outer, {}, clear}};
        for (int strip = 0; i > 0 && strip < 3; ++strip) {
            Vertex* quad = &vertices[((i - 1) * 3 + strip) * 4];
            quad[0] = before[strip];
            quad[1] = before[strip + 1];
            quad[2] = now[strip + 1];
            quad[3] = now[strip];
        }
        std::copy(now, now + 4, before);
    }
}

}  // namespace Engine
