#pragma once

#include "engine/base/ColorText.h"
#include "engine/data/Description.h"
#include "engine/graphics/Sprite.h"
#include "game/app/pool/PoolGroupSettings.h"

namespace Quarro {

// How one type of tile looks. An asset.
struct TileGraphicsSet {
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    // Continuous ground: each tile is made of four quarters, whose shapes depend on the neighbouring tiles.
    // The sprites are for the left quarters and are mirrored for the right ones. Each sprite's pivot is
    // placed on the tile's corner, with one exception: lower quarters use `Full` too, with its pivot halfway
    // up the tile's side.
    struct QuarterSprites {
        static void Describe(Description<QuarterSprites>& fields);

        // For quarters with solid tiles beside them and above them (lower quarters: below them).
        Sprites Full;
        // Like `Full`, but without a diagonal neighbour. `Low…` sprites are for lower quarters.
        Sprites Inner, LowInner;
        // `Top`: without a neighbour above. `Under`: without one below.
        Sprites Top, Under;
        // Without a neighbour at the side.
        Sprites Side, LowSide;
        // With neither a neighbour at the side nor one above (lower quarters: below).
        Sprites Outer, LowOuter;
    };

    // Masonry: blocks two tiles wide, two tiles high, and two by two.
    struct BlockSprites {
        static void Describe(Description<BlockSprites>& fields);

        Sprites Wide, Tall, Big;
    };

    // Details stuck in the ground: on its sides, on its underside, and deep inside.
    struct MarkSprites {
        static void Describe(Description<MarkSprites>& fields);

        Sprites Side, Under, Inside;
    };

    // Shadows that solid neighbours cast on the wall behind an open cell: `Top` from above, `Side` from the
    // left, and `Corner` from the upper left. If the cells above the open cell and above its left neighbour
    // are open too, the neighbour forms a step, and `Step` replaces `Side`. Shadows from the right are
    // mirrored.
    struct ShadeSprites {
        static void Describe(Description<ShadeSprites>& fields);

        std::shared_ptr<Sprite> Top, Side, Step, Corner;
    };

    static void Describe(Description<TileGraphicsSet>& fields);
    void AfterRead(const Json& json);

    // Effects for digging up or blowing up a tile. Null if the type has none.
    std::shared_ptr<PoolGroupSettings> DigTileEffectPool;
    std::shared_ptr<PoolGroupSettings> DigAnimationEffectPool;
    std::shared_ptr<PoolGroupSettings> TileExplosionEffectPool;

    // `Platforms` are the floors on top of tiles, `Decals` small details on the tiles. The ground always
    // looks the same, since each tile picks its sprites by its `Visual` number. Objects such as ice pick
    // theirs at random.
    Sprites Tiles;
    Sprites Platforms;
    Sprites Decals;
    // The left end of a floor.
    Sprites PlatformEnds;
    QuarterSprites Quarters;
    MarkSprites Marks;
    BlockSprites Blocks;
    // The palette for tiles and blocks that touch no open cell.
    ColorPalette QuietColors;
    // `Tiles` and `Blocks`, recoloured with `QuietColors` by `AfterRead`.
    Sprites QuietTiles;
    BlockSprites QuietBlocks;
    // Fills the gap where four tiles meet, since blocks of stone have cut-off corners.
    std::shared_ptr<Sprite> Joint;

    // For tiles under the open sky. If all three are empty, `Quarters`, `Platforms` and `PlatformEnds` are
    // used there too.
    QuarterSprites LawnQuarters;
    Sprites LawnPlatforms;
    Sprites LawnPlatformEnds;

    // Only set for the type `Empty`. The other sprites of that type are for the wall of earth that is seen
    // behind underground cells in levels with an open sky: `Tiles` for its surface, `Platforms` for its top
    // edge, and `PlatformEnds` and `LawnPlatformEnds` for the slopes at its sides.
    ShadeSprites Shades;
};

}  // namespace Quarro
