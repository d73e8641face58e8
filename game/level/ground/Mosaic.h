#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/Sprite.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Draws many sprites as one: a tile that is cut from quarters, a wall of rock. Its own order is added to
// those of its pieces, except `Behind`.
class Mosaic : public ComponentOf<Mosaic, Drawable> {
public:
    // Each part can be hidden. `Behind` stays as it is while the tile fades or is cut.
    enum class Part : std::uint8_t { Body, Floor, Decal, Behind };
    struct Piece {
        std::shared_ptr<Sprite> Picture;
        // The position of its pivot, relative to the object.
        Vector2 Place;
        int Order = 0;
        Mosaic::Part Part = Mosaic::Part::Body;
        bool IsMirrored = false;
        // Quarter turns, clockwise.
        int Turns = 0;
        Vector2 Scale = Vector2::One();
    };

    void Clear();
    void Add(Piece piece);
    void Remove(Part part);
    // Adds the pieces of another mosaic, `offset` away, that touch this cell.
    void Join(const Mosaic& other, Vector2 offset);
    void SetShown(Part part, bool isShown);
    const std::vector<Piece>& Pieces() const { return _pieces; }

    void Draw(const DrawPass& pass) override;

private:
    std::vector<Piece> _pieces;
    // Encloses all pieces.
    Rect _bounds;
    std::uint8_t _shown = 0xff;
};

}  // namespace Quarro
