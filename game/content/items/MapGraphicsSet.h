#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/data/Description.h"
#include "engine/graphics/Sprite.h"
#include "game/app/values/MapTileStateEnum.h"

namespace Quarro {

// The art of one cell of a world map: its top, and the earth that shows below its two front edges.
struct TileSkin {
    static void Describe(Description<TileSkin>& fields);

    // Return the sprite for the cell's left or right side, or null if there is none. If there are several,
    // neighbouring cells get different ones.
    std::shared_ptr<Sprite> GetLeftForCell(Vector2Int cell) const;
    std::shared_ptr<Sprite> GetRightForCell(Vector2Int cell) const;

    std::shared_ptr<Sprite> Top;
    std::vector<std::shared_ptr<Sprite>> LeftSide;
    std::vector<std::shared_ptr<Sprite>> RightSide;
    // Drawn behind all cells, so it only shows where no other cell covers it.
    std::shared_ptr<Sprite> Outline;
};

// How a world map looks. An asset.
struct MapGraphicsSet {
    struct TilesData {
        static void Describe(Description<TilesData>& fields);

        // Null if this isn't a valid state.
        const TileSkin* GetByTileState(MapTileStateEnum state) const;

        TileSkin OpenedTile;
        TileSkin HiddenTile;
        TileSkin UnlockableTile;
    };
    struct FramesData {
        static void Describe(Description<FramesData>& fields);

        // Null for states that have no frame.
        std::shared_ptr<Sprite> GetByTileState(MapTileStateEnum state) const;

        std::shared_ptr<Sprite> NormalFrame;
        std::shared_ptr<Sprite> HighlightedFrame;
        std::shared_ptr<Sprite> BlockedFrame;
    };
    static void Describe(Description<MapGraphicsSet>& fields);

    std::shared_ptr<Sprite> Skybox;
    TilesData TileSkins;
    FramesData Frames;
};

}  // namespace Quarro
