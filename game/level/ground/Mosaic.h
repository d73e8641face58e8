#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/Sprite.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Draws many sprites as one object, such as the four quarters of a tile. The mosaic's sorting order is added
// to that of each piece, except for the part `Background`. The object's rotation and scale are ignored.
class Mosaic : public ComponentOf<Mosaic, Drawable> {
public:
    // Groups of pieces that can be hidden separately: the tile itself, the floor on top of it, details such
    // as roots and stones, and what is behind the tile. This background stays as it is while the tile fades
    // or gets a hole.
    enum class Part : std::uint8_t { Body, Floor, Detail, Background };
    struct Piece {
        std::shared_ptr<Engine::Sprite> Sprite;
        // The position of the sprite's pivot, relative to the object.
        Vector2 Position;
        int Order = 0;
        Mosaic::Part Part = Mosaic::Part::Body;
        bool IsMirrored = false;
        int ClockwiseQuarterTurns = 0;
        Vector2 Scale = Vector2::One();
    };

    void Clear();
    void Add(Piece piece);
    void Remove(Part part);
    // Copies the pieces of a neighbouring cell's mosaic that touch this cell, except those of the part
    // `Background`. `offset` is the neighbour's position relative to this cell.
    void CopyTouchingPieces(const Mosaic& other, Vector2 offset);
    void SetShown(Part part, bool isShown);
    const std::vector<Piece>& Pieces() const { return _pieces; }

    void Draw(const DrawPass& pass) override;

private:
    std::vector<Piece> _pieces;
    // Encloses all pieces.
    Rect _bounds;
    std::uint8_t _shownParts = 0xff;
};

}  // namespace Quarro
