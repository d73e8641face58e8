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

// What a tile is set up with.
struct TileSettings {
    // Supplies its look and its effects.
    std::shared_ptr<const WorldItem> World;
    // Carries all tiles of the level.
    Ref<Rigidbody> Body;
    TileTypeEnum Type = TileTypeEnum::Empty;
    std::uint8_t Visual = 0;
    // The tile above; null stands for an empty one.
    Held<CTile> TopTile;
    Vector2Int Cell;
};

}  // namespace Quarro
