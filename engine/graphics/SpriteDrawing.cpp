#include "engine/graphics/SpriteDrawing.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// The most times that a sprite's middle repeats along each axis. More can't be intended.
constexpr float MaxRepeats = 256;

struct AxisPiece {
    float From, To;
    float UvFrom, UvTo;

    // Returns the part between two points, given as fractions of the piece. Only for a piece that shows the
    // whole sprite, as the fractions become texture coordinates.
    AxisPiece Part(float from, float to) const {
        return {From + (To - From) * from, From + (To - From) * to, from, to};
    }
};

// A sprite along one axis, cut into its first border, its middle (once or repeated) and its last border.
struct AxisPieces {
    AxisPieces(float start, float length, float naturalLength, float firstBorder, float lastBorder,
               SpriteMode mode)
        : Start(start), End(start + length) {
        if (mode == SpriteMode::Simple || naturalLength <= 0) {
            Middle = length;
            return;
        }
        // Borders that don't fit share the available length.
        float borderScale = std::min(1.0f, length / std::max(firstBorder + lastBorder, 1e-6f));
        First = firstBorder * borderScale;
        Last = lastBorder * borderScale;
        UvFirst = firstBorder / naturalLength;
        UvLast = lastBorder / naturalLength;
        float available = length - First - Last;
        Middle = mode == SpriteMode::Tiled ? naturalLength - firstBorder - lastBorder : available;
        Middle = std::max(Middle, available / MaxRepeats);
        MiddleCount = available > 1e-5f ? static_cast<int>(std::ceil(available / Middle - 1e-4f)) : 0;
    }

    // Whether the whole middle lies between two points of the sprite, given as fractions of its length.
    bool IsMiddleBetween(float from, float to) const { return from <= UvFirst && to >= 1 - UvLast; }
    // Returns where a point of the sprite, given as a fraction of its length, is drawn.
    float PositionOf(float point) const {
        if (point <= UvFirst) return UvFirst > 0 ? Start + First * point / UvFirst : Start;
        if (point >= 1 - UvLast) return UvLast > 0 ? End - Last * (1 - point) / UvLast : End;
        return Start + First + (End - Last - Start - First) * (point - UvFirst) / (1 - UvFirst - UvLast);
    }

    int Count() const { return MiddleCount + (First > 0) + (Last > 0); }
    AxisPiece At(int index) const {
        if (First > 0 && index-- == 0) return {Start, Start + First, 0, UvFirst};
        if (index == MiddleCount) return {End - Last, End, 1 - UvLast, 1};
        float from = Start + First + index * Middle;
        float to = std::min(from + Middle, End - Last);
        return {from, to, UvFirst, UvFirst + (1 - UvLast - UvFirst) * (to - from) / Middle};
    }

    float Start, End;
    // The lengths of the borders as drawn, and of one copy of the middle.
    float First = 0, Last = 0, Middle = 0;
    // The borders' lengths as fractions of the sprite's.
    float UvFirst = 0, UvLast = 0;
    int MiddleCount = 1;
};

// Extends a piece into the rim that the atlas adds around each image. Slanted edges would look jagged; with
// the rim, they fade out from half a pixel inside to half a pixel outside.
void ExtendIntoRim(AxisPiece& piece, float pixels) {
    float pixel = (piece.To - piece.From) / pixels;
    piece.From -= pixel / 2;
    piece.To += pixel / 2;
    piece.UvFrom -= 1.5f / pixels;
    piece.UvTo += 1.5f / pixels;
}

}  // namespace

bool IsVisible(const Rect& visible, const Rect& area, const Matrix& m) {
    Vector2 center = m.TransformPoint(area.Center());
    float width = std::abs(m.A * area.Width) + std::abs(m.C * area.Height);
    float height = std::abs(m.B * area.Width) + std::abs(m.D * area.Height);
    return visible.Overlaps(Rect::Around(center, {width, height}));
}

void DrawSprite(RenderQueue& queue, DrawOptions options, Sprite& sprite, const Rect& area, SpriteMode mode,
                const Matrix& toWorld, std::uint32_t tint) {
    if (area.Width <= 0 || area.Height <= 0 || !IsVisible(queue.VisibleRect(), area, toWorld)) return;
    Vector2 naturalSize = sprite.Size();
    float scale = std::sqrt(std::max(toWorld.A * toWorld.A + toWorld.B * toWorld.B,
                                     toWorld.C * toWorld.C + toWorld.D * toWorld.D));
    if (mode == SpriteMode::Simple)
        scale *= std::max(area.Width / naturalSize.X, area.Height / naturalSize.Y);
    const Sprite::Image* image =
        sprite.FindOrRequestImage(scale * queue.PixelsPerUnit(), queue.PixelsPerUnit());
    if (!image) return;
    options.Texture = image->Texture.get();
    const Rect& uv = image->Uv;

    const bool isSlanted = toWorld.A * toWorld.B != 0 || toWorld.C * toWorld.D != 0;
    // Sets the area that nothing shows through, given its corners in local coordinates.
    auto setSolidArea = [&](Vector2 from, Vector2 to) {
        const Vector2 a = toWorld.TransformPoint(from), b = toWorld.TransformPoint(to);
        options.SolidArea =
            Rect::MinMax({std::min(a.X, b.X), std::min(a.Y, b.Y)}, {std::max(a.X, b.X), std::max(a.Y, b.Y)});
    };
    const Rect& solidPart = image->Shape.SolidArea;
    const bool hasSolidArea = solidPart.Width > 0 && !isSlanted && tint >> 24 == 255;

    auto writeQuad = [&](Vertex* corners, const AxisPiece& x, const AxisPiece& y) {
        float left = uv.X + uv.Width * x.UvFrom, right = uv.X + uv.Width * x.UvTo;
        // Positions count upwards, texture rows downwards.
        float bottom = uv.Y + uv.Height * (1 - y.UvFrom), top = uv.Y + uv.Height * (1 - y.UvTo);
        corners[0] = {toWorld.TransformPoint({x.From, y.From}), {left, bottom}, tint};
        corners[1] = {toWorld.TransformPoint({x.From, y.To}), {left, top}, tint};
        corners[2] = {toWorld.TransformPoint({x.To, y.To}), {right, top}, tint};
        corners[3] = {toWorld.TransformPoint({x.To, y.From}), {right, bottom}, tint};
    };
    if (mode == SpriteMode::Simple) {
        AxisPiece x{area.X, area.Max().X, 0, 1}, y{area.Y, area.Max().Y, 0, 1};
        if (hasSolidArea)
            setSolidArea(area.Min() + solidPart.Min() * area.Size(),
                         area.Min() + solidPart.Max() * area.Size());
        if (isSlanted && uv.Width < 1) {
            ExtendIntoRim(x, uv.Width * Atlas::PageSize);
            ExtendIntoRim(y, uv.Height * Atlas::PageSize);
        }
        // A slanted sprite is drawn whole, as its parts wouldn't quite meet; so is one with a shader, which
        // needs the sprite's real corners.
        const std::vector<Rect>& parts = image->Shape.Parts;
        if (isSlanted || parts.empty() || (options.Material && options.Material->HasShader()))
            return writeQuad(queue.AddQuads(options, 1).data(), x, y);
        Vertex* corners = queue.AddQuads(options, static_cast<int>(parts.size())).data();
        for (const Rect& part : parts) {
            writeQuad(corners, x.Part(part.X, part.Max().X), y.Part(part.Y, part.Max().Y));
            corners += 4;
        }
        return;
    }
    const Vector4& border = sprite.Border();
    AxisPieces columns(area.X, area.Width, naturalSize.X, border.X, border.Z, mode);
    AxisPieces rows(area.Y, area.Height, naturalSize.Y, border.Y, border.W, mode);
    if (hasSolidArea &&
        (mode == SpriteMode::Sliced || (columns.IsMiddleBetween(solidPart.X, solidPart.Max().X) &&
                                        rows.IsMiddleBetween(solidPart.Y, solidPart.Max().Y))))
        setSolidArea({columns.PositionOf(solidPart.X), rows.PositionOf(solidPart.Y)},
                     {columns.PositionOf(solidPart.Max().X), rows.PositionOf(solidPart.Max().Y)});
    Vertex* corners = queue.AddQuads(options, columns.Count() * rows.Count()).data();
    for (int y = 0; y < rows.Count(); ++y) {
        for (int x = 0; x < columns.Count(); ++x, corners += 4) writeQuad(corners, columns.At(x), rows.At(y));
    }
}

}  // namespace Engine
