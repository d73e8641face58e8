#pragma once

#include "engine/base/ColorText.h"
#include "engine/data/Description.h"
#include "engine/graphics/Sprite.h"
#include "game/app/pool/PoolGroupSettings.h"

namespace Quarro {

// How one type of tile looks. An asset.
struct TileGraphicsSet {
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    // Ground that is cut in one piece: each quarter of a tile has the form that its neighbours leave it. They
    // are drawn for the left side, and with their pivot on the tile's corner.
    struct QuarterSprites {
        static void Describe(Description<QuarterSprites>& fields);

        // Neighbours above or below and at the side.
        Sprites Full;
        // The same, but none across the corner.
        Sprites Inner, LowInner;
        // None above, or none below.
        Sprites Top, Under;
        // None at the side.
        Sprites Side, LowSide;
        // None at all.
        Sprites Outer, LowOuter;
    };

    // Stone that is laid: blocks of two tiles beside or above each other, and of four.
    struct BlockSprites {
        static void Describe(Description<BlockSprites>& fields);

        Sprites Wide, Tall, Big;
    };

    // What sticks in the ground: at its sides, below it, and deep inside.
    struct MarkSprites {
        static void Describe(Description<MarkSprites>& fields);

        Sprites Side, Under, Inside;
    };

    // What solid neighbours throw on the wall behind an open cell: those above, at the left, at the left
    // where they end at its top, and across its upper left corner.
    struct ShadeSprites {
        static void Describe(Description<ShadeSprites>& fields);

        std::shared_ptr<Sprite> Top, Side, Step, Corner;
    };

    static void Describe(Description<TileGraphicsSet>& fields);
    void AfterRead(const Json& json);

    // What is seen of a tile that goes. None until there is one.
    std::shared_ptr<PoolGroupSettings> DigTileEffectPool;
    std::shared_ptr<PoolGroupSettings> DigAnimationEffectPool;
    std::shared_ptr<PoolGroupSettings> TileExplosionEffectPool;

    // The tile, what one stands on, and marks on it. Tiles choose by their number, so each looks the same
    // every time. A tile always has one of the first two.
    Sprites Tiles;
    Sprites Platforms;
    Sprites Decals;
    // Where the floor ends at the left.
    Sprites PlatformEnds;
    QuarterSprites Quarters;
    MarkSprites Marks;
    BlockSprites Blocks;
    // The colours of tiles and blocks that touch nothing open, and these two in them.
    ColorPalette QuietColors;
    Sprites QuietTiles;
    BlockSprites QuietBlocks;
    // Fills what is left where four tiles meet.
    std::shared_ptr<Sprite> Joint;

    // The same under the open sky. Without them it is as everywhere else.
    QuarterSprites LawnQuarters;
    Sprites LawnPlatforms;
    Sprites LawnPlatformEnds;

    // Only for `Empty`, whose tiles are the wall behind holes in a lawn.
    ShadeSprites Shades;
};

}  // namespace Quarro
