#include "game/level/ground/Mosaic.h"

#include "engine/graphics/SpriteDrawing.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(Mosaic);

namespace {

constexpr std::uint8_t BitOf(Mosaic::Part part) {
    return static_cast<std::uint8_t>(1u << static_cast<unsigned>(part));
}

Matrix MatrixOf(const Mosaic::Piece& piece, Vector2 origin) {
    static constexpr struct { float Cos, Sin; } turns[] = {{1, 0}, {0, -1}, {-1, 0}, {0, 1}};
    const auto [cos, sin] = turns[piece.Turns & 3];
    const float width = piece.IsMirrored ? -piece.Scale.X : piece.Scale.X;
    const Vector2 position = origin + piece.Position;
    return {cos * width, sin * width, -sin * piece.Scale.Y, cos * piece.Scale.Y, position.X, position.Y};
}

Rect RectOf(const Sprite& picture) {
    const Vector2 size = picture.Size(), pivot = picture.Pivot();
    return {-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y};
}

// Returns the area that a piece covers, relative to the object.
Rect AreaCoveredBy(const Mosaic::Piece& piece) {
    const Rect rect = RectOf(*piece.Sprite);
    const Matrix matrix = MatrixOf(piece, {});
    const Vector2 a = matrix.Point(rect.Min()), b = matrix.Point(rect.Max());
    return Rect::MinMax({std::min(a.X, b.X), std::min(a.Y, b.Y)}, {std::max(a.X, b.X), std::max(a.Y, b.Y)});
}

}  // namespace

void Mosaic::Clear() {
    _pieces.clear();
    _bounds = {};
}

void Mosaic::Add(Piece piece) {
    if (!piece.Sprite) return;
    const Rect covered = AreaCoveredBy(piece);
    _bounds = _pieces.empty() ? covered : _bounds.Union(covered);
    _pieces.push_back(std::move(piece));
}

void Mosaic::Remove(Part part) {
    std::erase_if(_pieces, [part](const Piece& piece) { return piece.Part == part; });
}

void Mosaic::CopyTouchingPieces(const Mosaic& other, Vector2 offset) {
    // How far the edges of a tile reach into it, in cells.
    constexpr float Edge = 0.2f;
    const Rect cell = Rect::Around({}, {1, 1}), near = Rect::Around({}, {1 + 2 * Edge, 1 + 2 * Edge});
    for (const Piece& piece : other._pieces) {
        if (piece.Part == Part::Behind) continue;
        Piece copy = piece;
        copy.Position += offset;
        const Rect whole = AreaCoveredBy(copy);
        if (!whole.Overlaps(cell)) continue;
        if (piece.Scale != Vector2::One()) {
            // Copies only the strip next to this cell, where the neighbour gets its new edge. Scaled pieces
            // have a single colour, so they can be made smaller without a visible change.
            const Vector2 low(std::max(whole.X, near.X), std::max(whole.Y, near.Y));
            const Vector2 high(std::min(whole.Max().X, near.Max().X), std::min(whole.Max().Y, near.Max().Y));
            const Vector2 fraction((high.X - low.X) / whole.Width, (high.Y - low.Y) / whole.Height);
            copy.Scale = copy.Scale * fraction;
            copy.Position = low + (copy.Position - whole.Min()) * fraction;
        }
        Add(std::move(copy));
    }
}

void Mosaic::SetShown(Part part, bool isShown) {
    if (isShown) {
        _shown |= BitOf(part);
    } else {
        _shown &= static_cast<std::uint8_t>(~BitOf(part));
    }
}

void Mosaic::Draw(const DrawPass& pass) {
    if (_pieces.empty()) return;
    const Matrix& toWorld = Object().ToWorld();
    const Vector2 origin(toWorld.X, toWorld.Y);
    Rect bounds = _bounds;
    bounds.X += origin.X;
    bounds.Y += origin.Y;
    if (!pass.Queue.VisibleRect().Overlaps(bounds)) return;

    Look look = MakeLook(pass);
    Look behind = look;
    behind.Mask = pass.ClipMask;
    behind.Side = MaskSide::Inside;
    const std::uint32_t tint = PackTint(Color);
    for (const Piece& piece : _pieces) {
        if (!(_shown & BitOf(piece.Part))) continue;
        const bool isBehind = piece.Part == Part::Behind;
        if (!isBehind && Color.A <= 0) continue;
        Look& own = isBehind ? behind : look;
        own.Order = piece.Order + (isBehind ? 0 : SortingOrder);
        DrawSprite(pass.Queue, own, *piece.Sprite, RectOf(*piece.Sprite), SpriteMode::Simple,
                   MatrixOf(piece, origin), isBehind ? 0xffffffff : tint);
    }
}

}  // namespace Quarro
