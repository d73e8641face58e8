#include "engine/data/Assets.h"
#include "game/app/App.h"
#include "game/level/grid/LevelMaskBuilder.h"
#include "tests/game/level/DrawnGrid.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct LevelMaskBuilderTest : testing::Test {
    Assets Content{"assets"};
    App Game;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    LevelMaskBuilder& Builder = Scene.AddChild("Builder").Add<LevelMaskBuilder>();

    LevelMaskBuilderTest() {
        auto loadSprites = [this](const std::string& name) {
            return LevelMaskBuilder::Sprites{Content.Load<Sprite>("art/garden/ground/Dark" + name)};
        };
        Builder.MaskTilesRoot = Scene.AddChild("Tiles");
        Builder.FullSprite = loadSprites("Full");
        Builder.InnerCornerSprite = loadSprites("InnerCorner");
        Builder.BorderSprite = loadSprites("Border");
        Builder.OuterCornersSprite = loadSprites("OuterCorners");
        Builder.OuterCornerSprite = loadSprites("OuterCorner");
    }

    // Builds a mask over ground drawn as for `FillGrid`, and returns a picture of the mask. 'o' is completely
    // dark; '^', '>', 'v' and '<' are light at that edge; '+' is dark except for a corner, and '.' is dark
    // only at a corner.
    Rows DrawMask(const Rows& ground) {
        LevelGrid grid;
        FillGrid(ground, grid);
        const Vector2Int size = SizeOf(ground);
        const std::unique_ptr<IMask> mask = Builder.CreateMask();
        mask->Build.Next({.Grid = &grid, .LevelDimensions = size});
        Rows rows(ground.size(), std::string(ground[0].size(), ' '));
        for (const Mosaic::Piece& piece : Builder.MaskTilesRoot->GetBelow<Mosaic>()->Pieces()) {
            const Vector2Int cell = RoundToVector2Int(piece.Position);
            if (cell.X < 0 || cell.Y < 0 || cell.X >= size.X || cell.Y >= size.Y) continue;
            rows[static_cast<std::size_t>(size.Y - 1 - cell.Y)][static_cast<std::size_t>(cell.X)] =
                piece.Sprite == Builder.FullSprite[0]          ? 'o'
                : piece.Sprite == Builder.BorderSprite[0]      ? "^>v<"[piece.ClockwiseQuarterTurns]
                : piece.Sprite == Builder.InnerCornerSprite[0] ? '+'
                                                               : '.';
        }
        return rows;
    }
};

}  // namespace

TEST_F(LevelMaskBuilderTest, OnlyThickRockIsDarkInside) {
    EXPECT_EQ(DrawMask({"##########",  //
                        "##########",  //
                        "####    ##",  //
                        "#### ## ##",  //
                        "####    ##",  //
                        "###=======",  //
                        "##########"}),
              Rows({"oooooooooo",  //
                    "ooo+vvvv+o",  //
                    "ooo>    <o",  //
                    "ooo>    <o",  //
                    "oo+.    .v",  //
                    "oo>       ",  //
                    "oo+^^^^^^^"}));
}
