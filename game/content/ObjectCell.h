#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector2Int.h"
#include "game/Namespaces.h"

namespace Quarro {

// What a cell is to the object that fills it: its own place, a further one, or one that its outline covers.
NAMED_ENUM(ObjectCellEnum, None = 0, Base = 1, Occupied = 2, Linked = 3)

// A cell of the grid that a placed object fills. Two cells are equal if they are at the same place.
struct ObjectCell {
    ObjectCellEnum Type = ObjectCellEnum::None;
    int X = 0;
    int Y = 0;

    constexpr Vector2Int Position() const { return {X, Y}; }
    constexpr bool operator==(const ObjectCell& other) const { return X == other.X && Y == other.Y; }
};

}  // namespace Quarro
