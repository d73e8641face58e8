#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far the removal of a tile has got. The order matters: from `Digging` on, objects attached to the tile
// fall or disappear, and from `Digged` on, nothing can stand on it. No tile ever gets the stage `Restoring`.
NAMED_ENUM(TileStageEnum, Normal = 0, Restoring = 1, Digging = 2, Destroying = 3, Digged = 4, Pooled = 8)

// What the stage means for an object buried in the tile.
NAMED_ENUM(TileObjectStateEnum, None = 0, PrepareForDrop = 1, Dropped = 2)

constexpr TileObjectStateEnum ToObjectState(TileStageEnum stage) {
    if (stage <= TileStageEnum::Restoring) return TileObjectStateEnum::None;
    return stage <= TileStageEnum::Destroying ? TileObjectStateEnum::PrepareForDrop
                                              : TileObjectStateEnum::Dropped;
}

}  // namespace Quarro
