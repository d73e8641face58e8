#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/data/Description.h"
#include "engine/graphics/Sprite.h"
#include "game/app/values/MapTileStateEnum.h"

namespace Quarro {

// A cell's upper face, and the cut earth below its two front edges.
struct TileSkin {
    static void Describe(Description<TileSkin>& fields);

    // Neighbouring cells get different sprites. Null if there are none.
    std::shared_ptr<Sprite> GetLeftForCell(Vector2Int cell) const;
    std::shared_ptr<Sprite> GetRightForCell(Vector2Int cell) const;

    std::shared_ptr<Sprite> Top;
    std::vector<std::shared_ptr<Sprite>> LeftSide;
    std::vector<std::shared_ptr<Sprite>> RightSide;
    // Drawn behind all land, so that it only shows where the land ends.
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
