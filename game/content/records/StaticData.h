#pragma once

#include "game/app/values/TileTypeEnum.h"
#include "game/content/records/BasicObjectData.h"

#include <cstdint>

namespace Quarro {

// A cell of a level.
struct TileData {
    static void Describe(Description<TileData>& fields);
    void AfterRead(const Json& json);

    // Returns an empty tile with a random `Visual`.
    static TileData GenerateDefault();

    TileTypeEnum Type = TileTypeEnum::Empty;
    // Picks one of the world's sprites for the type.
    std::uint8_t Visual = 0;

    bool operator==(const TileData&) const = default;
};

// The tiles and objects of a level.
struct StaticData {
    static void Describe(Description<StaticData>& fields);

    // Row by row from the bottom: the cell (x, y) has the index y * width + x.
    std::vector<TileData> Tiles;
    // The tiles as they were before objects emptied some to make room for themselves. With these, the editor
    // can refill the ground when an object is removed. Empty outside the editor.
    std::vector<TileData> TilesWithoutHoles;
    // The start and the exit, in old levels. Newer levels have them in `Objects`.
    std::optional<std::vector<BasicObjectData>> Gateways;
    std::vector<BasicObjectData> Objects;
};

}  // namespace Quarro
