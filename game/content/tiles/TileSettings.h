#pragma once

#include "engine/base/Counted.h"
#include "engine/base/Vector2Int.h"
#include "engine/scene/Ref.h"
#include "game/app/values/TileTypeEnum.h"

#include <cstdint>
#include <memory>

namespace Engine {
class Rigidbody;
}

namespace Quarro {

class CTile;
class WorldItem;

// Everything that a tile needs to know when it is added to a level or changes its type.
struct TileSettings {
    // Supplies the tile's effects.
    std::shared_ptr<const WorldItem> World;
    // The body that all tiles of the level belong to.
    Ref<Rigidbody> Body;
    TileTypeEnum Type = TileTypeEnum::Empty;
    std::uint8_t Visual = 0;
    // The tile above; null stands for an empty one.
    Held<CTile> TopTile;
    Vector2Int Cell;
};

}  // namespace Quarro
