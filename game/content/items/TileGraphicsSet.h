#pragma once

#include "engine/base/ColorText.h"
#include "engine/data/Description.h"
#include "engine/graphics/Sprite.h"
#include "game/app/pool/PoolGroupSettings.h"

namespace Quarro {

// How one type of tile looks. An asset.
struct TileGraphicsSet {
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    // Ground in one piece: the shape of each quarter of a tile depends on its neighbours. The sprites are
    // drawn for the left side, with their pivot on the tile's corner.
    struct QuarterSprites {
        static void Describe(Description<QuarterSprites>& fields);

        // With neighbours at the side and above (for lower quarters: below).
        Sprites Full;
        // The same, but without a diagonal neighbour.
        Sprites Inner, LowInner;
        // `Top`: without a neighbour above. `Under`: without one below.
        Sprites Top, Under;
        // Without a neighbour at the side.
        Sprites Side, LowSide;
        // With neither.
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
    // left, `Step` from the left if both cells above are open, and `Corner` from the upper left.
    struct ShadeSprites {
        static void Describe(Description<ShadeSprites>& fields);

        std::shared_ptr<Sprite> Top, Side, Step, Corner;
    };

    static void Describe(Description<TileGraphicsSet>& fields);
    void AfterRead(const Json& json);

    // The effects of a tile being removed. Null if there are none yet.
    std::shared_ptr<PoolGroupSettings> DigTileEffectPool;
    std::shared_ptr<PoolGroupSettings> DigAnimationEffectPool;
    std::shared_ptr<PoolGroupSettings> TileExplosionEffectPool;

    // `Platforms` are the floors on top of tiles, `Decals` the marks on them. Each tile picks its sprites by
    // its `Visual` number, so it always looks the same. Of these, only `Decals` may be empty.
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
    // `Tiles` and `Blocks`, painted with that palette.
    Sprites QuietTiles;
    BlockSprites QuietBlocks;
    // Fills the gap where four tiles meet.
    std::shared_ptr<Sprite> Joint;

    // For tiles under the open sky. If empty, the sprites above are used there too.
    QuarterSprites LawnQuarters;
    Sprites LawnPlatforms;
    Sprites LawnPlatformEnds;

    // Only set for `Empty`, whose `Tiles` are the wall of earth behind open cells below a lawn.
    ShadeSprites Shades;
};

}  // namespace Quarro
