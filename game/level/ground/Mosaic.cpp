/*
 * Keeps a list of sprite pieces and draws them as one object that follows only the object's
 * position. Adding a piece grows a common bounding rectangle, which lets drawing skip the whole
 * mosaic when it is out of view. The bounds and the drawing use the same matrix and pivot-relative
 * rectangle, so they agree. Which parts are shown is kept apart from the pieces, so a hidden part
 * stays hidden when the mosaic is cleared and filled again.
 */
#include "game/level/ground/Mosaic.h"

#include "engine/graphics/SpriteDrawing.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(Mosaic);

namespace {

// `Background` has the value 3, so its bit is 8. The byte has room for eight parts.
constexpr std::uint8_t BitOf(Mosaic::Part part) {
    return static_cast<std::uint8_t>(1u << static_cast<unsigned>(part));
}

Matrix MatrixOf(const Mosaic::Piece& piece, Vector2 origin) {
    // Cosine and sine for 0 to 3 turns. With y pointing up, one clockwise turn takes (1, 0) to (0,
    // -1), so its sine is negative.
    static constexpr struct { float Cos, Sin; } rotations[] = {{1, 0}, {0, -1}, {-1, 0}, {0, 1}};
    // The mask wraps other counts: 5 turns count as 1, and -1 as 3.
    const auto [cos, sin] = rotations[piece.ClockwiseQuarterTurns & 3];
    const float width = piece.IsMirrored ? -piece.Scale.X : piece.Scale.X;
    const Vector2 position = origin + piece.Position;
    return {cos * width, sin * width, -sin * piece.Scale.Y, cos * piece.Scale.Y, position.X, position.Y};
}

Rect RectOf(const Sprite& sprite) {
    const Vector2 size = sprite.Size(), pivot = sprite.Pivot();
    // Puts the pivot at (0, 0). A sprite of size (1, 1) with pivot (0.5, 0.5) starts at (-0.5,
    // -0.5).
    return {-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y};
}

// Returns the area that a piece covers, relative to the object.
Rect AreaCoveredBy(const Mosaic::Piece& piece) {
    const Rect rect = RectOf(*piece.Sprite);
    const Matrix matrix = MatrixOf(piece, {});
    // Two opposite corners are enough, as pieces turn only in quarter turns. Mirroring and turning
    // can swap the corners, hence the minimum and maximum below.
    const Vector2 a = matrix.TransformPoint(rect.Min()), b = matrix.TransformPoint(rect.Max());
    return Rect::MinMax({std::min(a.X, b.X), std::min(a.Y, b.Y)}, {std::max(a.X, b.X), std::max(a.Y, b.Y)});
}

}  // namespace

void Mosaic::Clear() {
    _pieces.clear();
    _bounds = {};
}

void Mosaic::Add(Piece piece) {
    // Measuring and drawing dereference the sprite, so a piece without one must not get into the
    // list.
    if (!piece.Sprite) return;
    const Rect area = AreaCoveredBy(piece);
    _bounds = _pieces.empty() ? area : _bounds.Union(area);
    _pieces.push_back(std::move(piece));
}

void Mosaic::Remove(Part part) {
    // The bounds keep their size. They may then be larger than needed, but they still enclose the
    // remaining pieces.
    std::erase_if(_pieces, [part](const Piece& piece) { return piece.Part == part; });
}

void Mosaic::CopyTouchingPieces(const Mosaic& other, Vector2 offset) {
    // How far the edges of a tile reach into it, in cells.
    constexpr float EdgeDepth = 0.2f;
    const Rect cell = Rect::Around({}, {1, 1}),
               cellAndStrip = Rect::Around({}, {1 + 2 * EdgeDepth, 1 + 2 * EdgeDepth});
    for (const Piece& piece : other._pieces) {
        if (piece.Part == Part::Background) continue;
        Piece copy = piece;
        copy.Position += offset;
        const Rect area = AreaCoveredBy(copy);
        if (!area.Overlaps(cell)) continue;
        if (piece.Scale != Vector2::One()) {
            // Scaled pieces have a single colour, so they can be cut. Copy only the strip that borders on
            // this cell. The neighbour's new edge appears there, and the copy hides that edge for now.
            const Vector2 low(std::max(area.X, cellAndStrip.X), std::max(area.Y, cellAndStrip.Y));
            const Vector2 high(std::min(area.Max().X, cellAndStrip.Max().X),
                               std::min(area.Max().Y, cellAndStrip.Max().Y));
            // The part of the piece that is kept, per axis. If it spans x from 0.3 to 1.3, the
            // strip ends at 0.7, so 0.4 of its width remains.
            const Vector2 fraction((high.X - low.X) / area.Width, (high.Y - low.Y) / area.Height);
            copy.Scale = copy.Scale * fraction;
            // Keeps the pivot at the same relative place. In that example a pivot at 0.8 moves to
            // 0.3 + 0.5 * 0.4 = 0.5, the middle of the strip.
            copy.Position = low + (copy.Position - area.Min()) * fraction;
        }
        Add(std::move(copy));
    }
}

void Mosaic::SetShown(Part part, bool isShown) {
    if (isShown) {
        _shownParts |= BitOf(part);
    } else {
        _shownParts &= static_cast<std::uint8_t>(~BitOf(part));
    }
}

void Mosaic::Draw(const DrawPass& pass) {
    if (_pieces.empty()) return;
    const Matrix& toWorld = Object().LocalToWorld();
    const Vector2 origin(toWorld.X, toWorld.Y);
    Rect bounds = _bounds;
    bounds.X += origin.X;
    bounds.Y += origin.Y;
    if (!pass.Queue.VisibleRect().Overlaps(bounds)) return;

    DrawOptions options = MakeDrawOptions(pass);
    DrawOptions backgroundOptions = options;
    // The background takes the pass's clip mask instead of the tile's own mask options.
    backgroundOptions.Mask = pass.ClipMask;
    backgroundOptions.MaskRole = MaskRole::Inside;
    const std::uint32_t tint = PackTint(Color);
    for (const Piece& piece : _pieces) {
        if (!(_shownParts & BitOf(piece.Part))) continue;
        const bool isBackground = piece.Part == Part::Background;
        // The background ignores `Color`, so it must still be drawn when the tile has faded out
        // completely.
        if (!isBackground && Color.A <= 0) continue;
        DrawOptions& pieceOptions = isBackground ? backgroundOptions : options;
        pieceOptions.Order = piece.Order + (isBackground ? 0 : SortingOrder);
        DrawSprite(pass.Queue, pieceOptions, *piece.Sprite, RectOf(*piece.Sprite), SpriteMode::Simple,
                   MatrixOf(piece, origin), isBackground ? 0xffffffff : tint);
    }
}

}  // namespace Quarro
