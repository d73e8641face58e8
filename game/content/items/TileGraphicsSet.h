#pragma once

#include "engine/base/ColorText.h"
#include "engine/data/Description.h"
#include "engine/graphics/Sprite.h"
#include "game/app/pool/PoolGroupSettings.h"

namespace Quarro {

// How one type of tile looks. An asset.
struct TileGraphicsSet {
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    // Continuous ground: tiles at its edge are made of four quarters, whose shapes depend on the neighbouring
    // tiles. The sprites are for the left quarters and are mirrored for the right ones. Each sprite's pivot
    // is placed on the tile's corner.
    struct QuarterSprites {
        static void Describe(Description<QuarterSprites>& fields);

        // For upper quarters with solid tiles beside and above them, and lower quarters with solid tiles
        // beside and below them. In lower quarters, the pivot is placed halfway up the tile's side instead of
        // on the corner. A tile that touches no open cell is a single `Full` sprite at double size.
        Sprites Full;
        // With the same neighbours as `Full`, but an open cell diagonally. `Low…` sprites are for lower
        // quarters.
        Sprites InnerCorner, LowInnerCorner;
        // `Top`: without a neighbour above. `Bottom`: without one below.
        Sprites Top, Bottom;
        // Without a neighbour at the side.
        Sprites Side, LowSide;
        // With neither a neighbour at the side nor one above (lower quarters: below).
        Sprites OuterCorner, LowOuterCorner;
    };

    // Masonry: blocks two tiles wide, two tiles high, and two by two.
    struct BlockSprites {
        static void Describe(Description<BlockSprites>& fields);

        Sprites Wide, Tall, Big;
    };

    // Details stuck in the ground: on its sides, on its underside, and deep inside.
    struct EmbeddedDetailSprites {
        static void Describe(Description<EmbeddedDetailSprites>& fields);

        Sprites Side, Bottom, Inside;
    };

    // Shadows that solid neighbours cast on the wall behind an open cell: `Top` from above, `Side` from the
    // left, and `Corner` from the upper left. `Step` replaces `Side` where the left neighbour is the top of
    // a step: the cells above it and above the open cell are both open. Shadows from the right are mirrored.
    struct ShadowSprites {
        static void Describe(Description<ShadowSprites>& fields);

        std::shared_ptr<Sprite> Top, Side, Step, Corner;
    };

    static void Describe(Description<TileGraphicsSet>& fields);
    void AfterRead(const Json& json);

    // The hole and the crumbs while a tile is dug, and the fragments when it is blown up. Null if the type
    // has none.
    std::shared_ptr<PoolGroupSettings> DigTileEffectPool;
    std::shared_ptr<PoolGroupSettings> DigAnimationEffectPool;
    std::shared_ptr<PoolGroupSettings> TileExplosionEffectPool;

    // Each tile of the ground picks its sprites by its `Visual` number, so a level always looks the same.
    // Objects such as ice pick theirs at random.

    // Whole tiles. Ground that has `Quarters` doesn't use them.
    Sprites Tiles;
    // The floors on top of tiles.
    Sprites Platforms;
    // Small details on the tiles.
    Sprites Decals;
    // The left end of a floor.
    Sprites PlatformEnds;
    QuarterSprites Quarters;
    EmbeddedDetailSprites EmbeddedDetails;
    BlockSprites Blocks;
    // The palette for tiles and blocks that touch no open cell.
    ColorPalette EnclosedColors;
    // `Tiles` and `Blocks`, recoloured with `EnclosedColors` by `AfterRead`.
    Sprites EnclosedTiles;
    BlockSprites EnclosedBlocks;
    // Fills the gap where four tiles meet, since blocks of stone have cut-off corners.
    std::shared_ptr<Sprite> Joint;

    // For tiles under the open sky. Only `InnerCorner`, `Top` and `OuterCorner` are used; for each that is
    // empty, the one in `Quarters` is used instead.
    QuarterSprites LawnQuarters;
    // The floors under the open sky, and their left ends. Without `LawnPlatforms`, `Platforms` and
    // `PlatformEnds` are used there too.
    Sprites LawnPlatforms;
    Sprites LawnPlatformEnds;

    // Only set for the type `Empty`. The other sprites of that type are for the wall of earth that is seen
    // behind underground cells in levels with an open sky: `Tiles` for its surface, `Platforms` for its top
    // edge, and `PlatformEnds` and `LawnPlatformEnds` for the slopes at its sides.
    ShadowSprites Shadows;
};

}  // namespace Quarro
