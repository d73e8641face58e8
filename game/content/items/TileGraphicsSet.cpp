/*
 * Binds the sprite lists and effect pools of a tile type to their field names, and derives the
 * recoloured art for enclosed tiles. The nested groups have descriptions of their own, which serve
 * the members of those types in the main one. `AfterRead` works on `Tiles`, `Blocks` and
 * `EnclosedColors`, so these must be filled in before it runs.
 */
#include "game/content/items/TileGraphicsSet.h"

#include "engine/data/AssetType.h"
#include "engine/graphics/ArtRenderer.h"

namespace Quarro {

REGISTER_ASSET(TileGraphicsSet, "worlds/tiles");

// Serves both `Quarters` and `LawnQuarters`, so a field added here becomes available to both.
void TileGraphicsSet::QuarterSprites::Describe(Description<QuarterSprites>& fields) {
    fields.Add("Full", &QuarterSprites::Full)
        .Add("InnerCorner", &QuarterSprites::InnerCorner)
        .Add("LowInnerCorner", &QuarterSprites::LowInnerCorner)
        .Add("Top", &QuarterSprites::Top)
        .Add("Bottom", &QuarterSprites::Bottom)
        .Add("Side", &QuarterSprites::Side)
        .Add("LowSide", &QuarterSprites::LowSide)
        .Add("OuterCorner", &QuarterSprites::OuterCorner)
        .Add("LowOuterCorner", &QuarterSprites::LowOuterCorner);
}

void TileGraphicsSet::BlockSprites::Describe(Description<BlockSprites>& fields) {
    fields.Add("Wide", &BlockSprites::Wide).Add("Tall", &BlockSprites::Tall).Add("Big", &BlockSprites::Big);
}

void TileGraphicsSet::EmbeddedDetailSprites::Describe(Description<EmbeddedDetailSprites>& fields) {
    fields.Add("Side", &EmbeddedDetailSprites::Side)
        .Add("Bottom", &EmbeddedDetailSprites::Bottom)
        .Add("Inside", &EmbeddedDetailSprites::Inside);
}

// These are single sprites, not lists, so there is no choice by `Visual` number among them.
void TileGraphicsSet::ShadowSprites::Describe(Description<ShadowSprites>& fields) {
    fields.Add("Top", &ShadowSprites::Top)
        .Add("Side", &ShadowSprites::Side)
        .Add("Step", &ShadowSprites::Step)
        .Add("Corner", &ShadowSprites::Corner);
}

// `EnclosedTiles` and `EnclosedBlocks` are left out on purpose of this list, because `AfterRead`
// computes them.
void TileGraphicsSet::Describe(Description<TileGraphicsSet>& fields) {
    fields.Add("DigTileEffectPool", &TileGraphicsSet::DigTileEffectPool)
        .Add("DigAnimationEffectPool", &TileGraphicsSet::DigAnimationEffectPool)
        .Add("TileExplosionEffectPool", &TileGraphicsSet::TileExplosionEffectPool)
        .Add("Tiles", &TileGraphicsSet::Tiles)
        .Add("Platforms", &TileGraphicsSet::Platforms)
        .Add("Decals", &TileGraphicsSet::Decals)
        .Add("PlatformEnds", &TileGraphicsSet::PlatformEnds)
        .Add("Quarters", &TileGraphicsSet::Quarters)
        .Add("EmbeddedDetails", &TileGraphicsSet::EmbeddedDetails)
        .Add("Blocks", &TileGraphicsSet::Blocks)
        .Add("EnclosedColors", &TileGraphicsSet::EnclosedColors)
        .Add("Joint", &TileGraphicsSet::Joint)
        .Add("LawnQuarters", &TileGraphicsSet::LawnQuarters)
        .Add("LawnPlatforms", &TileGraphicsSet::LawnPlatforms)
        .Add("LawnPlatformEnds", &TileGraphicsSet::LawnPlatformEnds)
        .Add("Shadows", &TileGraphicsSet::Shadows);
}

void TileGraphicsSet::AfterRead(const Json&) {
    // Without a palette, the enclosed lists are left as they are, which is empty for a new object.
    if (EnclosedColors.empty()) return;
    const Recoloring recoloring(EnclosedColors);
    // Makes new sprites and leaves the originals as they were. The order is kept, so the same
    // index picks the matching sprite in both lists. Entries must not be null, as each is
    // dereferenced.
    auto recolor = [&](const Sprites& sprites) {
        Sprites recolored;
        for (const std::shared_ptr<Sprite>& sprite : sprites)
            recolored.push_back(ArtRenderer::RecoloredCopy(*sprite, recoloring));
        return recolored;
    };
    EnclosedTiles = recolor(Tiles);
    // The values follow the order in which `BlockSprites` declares its members: `Wide`, `Tall`,
    // `Big`.
    EnclosedBlocks = {recolor(Blocks.Wide), recolor(Blocks.Tall), recolor(Blocks.Big)};
}

}  // namespace Quarro
