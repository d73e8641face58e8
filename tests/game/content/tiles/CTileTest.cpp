/*
 * Checks the rules of a single tile and its link to the tile above. `Setup` gives a tile its type
 * and its neighbour, and `State` its stage, position and value. Whether the tile can be dug,
 * destroyed or stood on is derived from these and follows later changes, so the tests only set the
 * inputs and read the results.
 */
#include "game/content/records/StaticData.h"
#include "game/content/tiles/CTile.h"

#include <gtest/gtest.h>

using namespace Quarro;

// Brings a tile to its normal stage in cell (2, 3) with the value 7. It can be called again on the
// same tile, like a tile that is reused.
static void SetUpTile(CTile& tile, TileTypeEnum type, const Held<CTile>& above = nullptr) {
    tile.Setup.Next({.Type = type, .TopTile = above});
    tile.State.Set({TileStageEnum::Normal, type, {2, 3}, 7});
}

TEST(CTile, TypeDecidesWhetherItCanBeDugOrDestroyed) {
    // A tile that can be dug can also be destroyed, but not the other way round.
    struct {
        TileTypeEnum Type;
        bool CanDig, CanDestroy;
    } cases[] = {{TileTypeEnum::Empty, false, false},
                 {TileTypeEnum::DefaultDiggable, true, true},
                 {TileTypeEnum::DefaultDestructible, false, true},
                 {TileTypeEnum::CustomDestructible, false, true},
                 {TileTypeEnum::DefaultIndestructible, false, false},
                 {TileTypeEnum::UnmaskedIndestructible, false, false}};
    for (const auto& [type, canDig, canDestroy] : cases) {
        CTile tile;
        SetUpTile(tile, type);
        EXPECT_EQ(tile.Dig.CanExecute().Value(), canDig) << EnumText(type);
        EXPECT_EQ(tile.Destroy.CanExecute().Value(), canDestroy) << EnumText(type);
    }
}

TEST(CTile, CannotBeDugWhileBlockedOrDisappearing) {
    CTile tile;
    SetUpTile(tile, TileTypeEnum::DefaultDiggable);
    // Blockers are a number, and the tile can be dug again once it is back at 0.
    tile.DigBlockers.Set(1);
    EXPECT_FALSE(tile.Dig.Execute());
    tile.DigBlockers.Set(0);
    EXPECT_TRUE(tile.Dig.Execute());
    tile.State.Set(tile.State.Value().WithStage(TileStageEnum::Digging));
    // Once the digging has begun, the tile can't be dug or destroyed a second time.
    EXPECT_FALSE(tile.Dig.Execute());
    EXPECT_FALSE(tile.Destroy.Execute());
}

TEST(CTile, CanBeStoodOnWhileTheCellAboveIsOpen) {
    auto above = MakeHeld<CTile>(), below = MakeHeld<CTile>();
    SetUpTile(*above, TileTypeEnum::DefaultDiggable);
    SetUpTile(*below, TileTypeEnum::DefaultDiggable, above);
    // The tile above is still whole, so there is no room to stand. It is enough that its digging
    // begins.
    EXPECT_FALSE(below->IsPlatformActive.Value());
    above->State.Set(above->State.Value().WithStage(TileStageEnum::Digging));
    EXPECT_TRUE(below->IsPlatformActive.Value());
    // The cell above is still open, but now the tile itself is gone.
    below->State.Set(below->State.Value().WithStage(TileStageEnum::Digged));
    EXPECT_FALSE(below->IsPlatformActive.Value());
    // After being set up again, the tile follows its new neighbour above, not the old one.
    SetUpTile(*below, TileTypeEnum::DefaultDiggable, Held<CTile>(&CTile::Border()));
    above->State.Set(TileState::Pooled);
    EXPECT_FALSE(below->IsPlatformActive.Value());
}

TEST(CTile, IsSavedAsEmptyOnceItIsDugOut) {
    CTile tile;
    SetUpTile(tile, TileTypeEnum::DefaultDiggable);
    EXPECT_EQ(tile.Dump(), (TileData{TileTypeEnum::DefaultDiggable, 7}));
    tile.State.Set(tile.State.Value().WithStage(TileStageEnum::Digged));
    // Only the type changes to empty. The value 7 is kept.
    EXPECT_EQ(tile.Dump(), (TileData{TileTypeEnum::Empty, 7}));
}
