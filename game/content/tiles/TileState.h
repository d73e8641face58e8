#pragma once

#include "engine/base/Vector2Int.h"
#include "game/app/values/TileTypeEnum.h"
#include "game/content/tiles/TileStageEnum.h"

#include <cstdint>
#include <string>

namespace Quarro {

struct TileState {
    TileStageEnum Stage = TileStageEnum::Pooled;
    TileTypeEnum Type = TileTypeEnum::Empty;
    Vector2Int Cell;
    // Picks one of the world's sprites for the type.
    std::uint8_t Visual = 0;

    // The state of a tile that waits in its pool.
    static const TileState Pooled;

    constexpr TileState WithStage(TileStageEnum stage) const { return {stage, Type, Cell, Visual}; }
    constexpr bool operator==(const TileState&) const = default;

    std::string ToString() const { return "Stage: " + EnumText(Stage) + ", Type: " + EnumText(Type); }
};

inline constexpr TileState TileState::Pooled{};

}  // namespace Quarro
