#include "game/content/items/TileGraphicsSet.h"

#include "engine/data/AssetType.h"
#include "engine/graphics/ArtRenderer.h"

namespace Quarro {

REGISTER_ASSET(TileGraphicsSet, "worlds/tiles");

void TileGraphicsSet::QuarterSprites::Describe(Description<QuarterSprites>& fields) {
    fields.Add("Full", &QuarterSprites::Full)
        .Add("Inner", &QuarterSprites::Inner)
        .Add("LowInner", &QuarterSprites::LowInner)
        .Add("Top", &QuarterSprites::Top)
        .Add("Under", &QuarterSprites::Under)
        .Add("Side", &QuarterSprites::Side)
        .Add("LowSide", &QuarterSprites::LowSide)
        .Add("Outer", &QuarterSprites::Outer)
        .Add("LowOuter", &QuarterSprites::LowOuter);
}

void TileGraphicsSet::BlockSprites::Describe(Description<BlockSprites>& fields) {
    fields.Add("Wide", &BlockSprites::Wide).Add("Tall", &BlockSprites::Tall).Add("Big", &BlockSprites::Big);
}

void TileGraphicsSet::MarkSprites::Describe(Description<MarkSprites>& fields) {
    fields.Add("Side", &MarkSprites::Side)
        .Add("Under", &MarkSprites::Under)
        .Add("Inside", &MarkSprites::Inside);
}

void TileGraphicsSet::ShadeSprites::Describe(Description<ShadeSprites>& fields) {
    fields.Add("Top", &ShadeSprites::Top)
        .Add("Side", &ShadeSprites::Side)
        .Add("Step", &ShadeSprites::Step)
        .Add("Corner", &ShadeSprites::Corner);
}

void TileGraphicsSet::Describe(Description<TileGraphicsSet>& fields) {
    fields.Add("DigTileEffectPool", &TileGraphicsSet::DigTileEffectPool)
        .Add("DigAnimationEffectPool", &TileGraphicsSet::DigAnimationEffectPool)
        .Add("TileExplosionEffectPool", &TileGraphicsSet::TileExplosionEffectPool)
        .Add("Tiles", &TileGraphicsSet::Tiles)
        .Add("Platforms", &TileGraphicsSet::Platforms)
        .Add("Decals", &TileGraphicsSet::Decals)
        .Add("PlatformEnds", &TileGraphicsSet::PlatformEnds)
        .Add("Quarters", &TileGraphicsSet::Quarters)
        .Add("Marks", &TileGraphicsSet::Marks)
        .Add("Blocks", &TileGraphicsSet::Blocks)
        .Add("QuietColors", &TileGraphicsSet::QuietColors)
        .Add("Joint", &TileGraphicsSet::Joint)
        .Add("LawnQuarters", &TileGraphicsSet::LawnQuarters)
        .Add("LawnPlatforms", &TileGraphicsSet::LawnPlatforms)
        .Add("LawnPlatformEnds", &TileGraphicsSet::LawnPlatformEnds)
        .Add("Shades", &TileGraphicsSet::Shades);
}

void TileGraphicsSet::AfterRead(const Json&) {
    if (QuietColors.empty()) return;
    const Recolouring colors(QuietColors);
    auto recolour = [&](const Sprites& sprites) {
        Sprites recoloured;
        for (const std::shared_ptr<Sprite>& sprite : sprites)
            recoloured.push_back(ArtRenderer::RecolouredCopy(*sprite, colors));
        return recoloured;
    };
    QuietTiles = recolour(Tiles);
    QuietBlocks = {recolour(Blocks.Wide), recolour(Blocks.Tall), recolour(Blocks.Big)};
}

}  // namespace Quarro
