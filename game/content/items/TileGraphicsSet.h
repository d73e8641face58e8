#pragma once

#include "engine/base/ColorText.h"
#include "engine/data/Description.h"
#include "engine/graphics/Sprite.h"
#include "game/app/pool/PoolGroupSettings.h"

namespace Quarro {

// How one type of tile looks. An asset.
struct TileGraphicsSet {
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    // Sprites for continuous ground, such as earth. Tiles at its edge are made of four quarters, whose shapes
    // depend on the neighbouring cells. The sprites are for the left quarters, and are mirrored for the right
    // ones. Those named `Low…` are for lower quarters. Each sprite's pivot is placed on the tile's corner.
    struct QuarterSprites {
        static void Describe(Description<QuarterSprites>& fields);

        // For quarters that touch no open cell. In lower quarters, the pivot of these sprites is placed
        // halfway up the tile's side. If the whole tile touches no open cell, it is a single `Full` sprite at
        // double size.
        Sprites Full;
        // For quarters that touch an open cell only at their corner.
        Sprites InnerCorner, LowInnerCorner;
        // For quarters with an open cell above or below them, but none at their side.
        Sprites Top, Bottom;
        // For quarters with an open cell at their side, but none above or below them.
        Sprites Side, LowSide;
        // For quarters with open cells both at their side and above or below them.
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
    // left, and `Corner` from the upper left. `Step` replaces `Side` if the cells above the open cell
    // and above its left neighbour are open, too. Shadows from the right are mirrored.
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

    // If a list below has several sprites, each tile of the ground chooses one by its `Visual` number, so
    // that a level always looks the same. Objects such as ice choose at random.

    // Whole tiles. Ground that has `Quarters` doesn't use them.
    Sprites Tiles;
    // The floors on top of tiles.
    Sprites Platforms;
    // Small details on the tiles.
    Sprites Decals;
    // The left ends of floors.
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

    // Under the open sky, `InnerCorner`, `Top` and `OuterCorner` replace those of `Quarters`, unless they are
    // empty. The other lists aren't used.
    QuarterSprites LawnQuarters;
    // The floors under the open sky, and their left ends. Without `LawnPlatforms`, `Platforms` and
    // `PlatformEnds` are used there too.
    Sprites LawnPlatforms;
    Sprites LawnPlatformEnds;

    // Only the type `Empty` has shadows. Its other sprites show the wall of earth behind underground cells in
    // levels with an open sky: `Tiles` its surface, `Platforms` its top edge, and `PlatformEnds` and
    // `LawnPlatformEnds` the slopes at its sides.
    ShadowSprites Shadows;
};

}  // namespace Quarro
