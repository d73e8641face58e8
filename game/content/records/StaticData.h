#pragma once

#include "game/app/values/TileTypeEnum.h"
#include "game/content/records/BasicObjectData.h"

#include <cstdint>

namespace Quarro {

// A cell of a level.
struct TileData {
    static void Describe(Description<TileData>& fields);
    void AfterRead(const Json& json);

    // Empty, with any look.
    static TileData GenerateDefault();

    TileTypeEnum Type = TileTypeEnum::Empty;
    // Picks one of the sprites that the world has for the type.
    std::uint8_t Visual = 0;

    bool operator==(const TileData&) const = default;
};

// What a level is built of.
struct StaticData {
    static void Describe(Description<StaticData>& fields);

    // Row by row from below: the cell (x, y) is number y * width + x.
    std::vector<TileData> Tiles;
    // The same without the room that things have made for themselves, so that editors can close it again.
    // Kept while one is at work, and empty otherwise.
    std::vector<TileData> Beneath;
    // Only old levels keep them here; others have them among the objects.
    std::optional<std::vector<BasicObjectData>> Gateways;
    std::vector<BasicObjectData> Objects;
};

}  // namespace Quarro
