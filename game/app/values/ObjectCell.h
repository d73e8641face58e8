#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"

namespace Quarro {

// What a cell is to an object: `Base` is where the object is placed, `Occupied` is one more cell that it
// fills, and `Linked` is one that it is attached to, such as the ground below it.
NAMED_ENUM(ObjectCellEnum, None = 0, Base = 1, Occupied = 2, Linked = 3)

// A grid cell that a placed object fills or is attached to. Cells are equal if they have the same position.
struct ObjectCell {
    ObjectCellEnum Type = ObjectCellEnum::None;
    int X = 0;
    int Y = 0;

    constexpr ObjectCell() = default;
    constexpr ObjectCell(ObjectCellEnum type, int x, int y) : Type(type), X(x), Y(y) {}
    // The cell that contains a point.
    ObjectCell(ObjectCellEnum type, Vector2 point)
        : ObjectCell(type, RoundToInt(point.X), RoundToInt(point.Y)) {}

    constexpr Vector2Int Position() const { return {X, Y}; }
    constexpr ObjectCell operator+(Vector2Int offset) const { return {Type, X + offset.X, Y + offset.Y}; }
    constexpr bool operator==(const ObjectCell& other) const { return X == other.X && Y == other.Y; }
    // Returns "(Base 3, 4)", for example.
    std::string ToString() const {
        return "(" + EnumText(Type) + " " + std::to_string(X) + ", " + std::to_string(Y) + ")";
    }
};

inline float Distance(const ObjectCell& a, const ObjectCell& b) {
    return Distance(static_cast<Vector2>(a.Position()), static_cast<Vector2>(b.Position()));
}

}  // namespace Quarro
