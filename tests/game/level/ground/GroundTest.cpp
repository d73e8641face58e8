#include "engine/data/Assets.h"
#include "engine/graphics/ArtFile.h"
#include "engine/scene/Wiring.h"
#include "game/app/App.h"
#include "game/content/items/WorldItem.h"
#include "game/level/ground/Ground.h"
#include "tests/game/level/DrawnGrid.h"

#include <cmath>
#include <numeric>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Builds ground from a drawing, with the sprites of the garden.
struct GroundTest : testing::Test {
    using Sprites = TileGraphicsSet::Sprites;

    Assets Content{"assets"};
    App Game;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    std::shared_ptr<const WorldItem> World = Content.Load<WorldItem>("worlds/Garden");
    std::vector<Ref<Mosaic>> Mosaics;
    GroundMap Map;
    Ground TestedGround{Map};
    Vector2Int Size;
    Container Services;
    Disposables Owner;

    GroundTest() {
        WireAll(Scene, Services);
        auto load = [](const WorldItem& world, Engine::World& scene) -> Task<> {
            co_await world.Load(scene);
        };
        Owner.Run(load(*World, Game.GetLoop().GetWorld()));
    }
    ~GroundTest() override { Game.GetLoop().GetWorld().StartEmptyScene("End"); }

    void Build(const Rows& rows) {
        LevelGrid grid;
        FillGrid(rows, grid);
        Size = SizeOf(rows);
        Mosaics.clear();
        for (int i = 0; i < (Size.X + 2) * (Size.Y + 2); ++i)
            Mosaics.emplace_back(Scene.AddChild("Tile").Add<Mosaic>());
        TestedGround.Build(grid, Size, World, Mosaics, [](Vector2Int) { return true; }, {});
    }
    void Open(Vector2Int cell) {
        TestedGround.UpdateCell({TileStageEnum::Digged, TileTypeEnum::DefaultDiggable, cell});
    }

    const std::vector<Mosaic::Piece>& PiecesOf(Vector2Int cell) const {
        return Mosaics[static_cast<std::size_t>((cell.Y + 1) * (Size.X + 2) + cell.X + 1)]->Pieces();
    }
    bool Has(Vector2Int cell, const Sprites& sprites) const {
        return std::ranges::any_of(PiecesOf(cell), [&](const Mosaic::Piece& piece) {
            return std::ranges::find(sprites, piece.Sprite) != sprites.end();
        });
    }
    // Returns how many stone blocks cover a cell, including those that begin in a neighbouring cell.
    int CountBlocksOver(Vector2Int cell, const Sprites& single,
                        const TileGraphicsSet::BlockSprites& blocks) const {
        auto covers = [&](Vector2Int offset) {
            const Vector2Int blockCell = cell + offset;
            if (blockCell.X < -1 || blockCell.Y > Size.Y) return false;
            return (offset == Vector2Int() && Has(blockCell, single)) ||
                   (offset.Y == 0 && Has(blockCell, blocks.Wide)) ||
                   (offset.X == 0 && Has(blockCell, blocks.Tall)) || Has(blockCell, blocks.Big);
        };
        return covers({0, 0}) + covers({-1, 0}) + covers({0, 1}) + covers({-1, 1});
    }
    // Returns a character for the look of a cell:
    // - '~': earth with grass on it
    // - '=': earth without grass
    // - '#': stone
    // - 'o': enclosed stone, which has colours of its own
    // - '?': stone that isn't covered by exactly one block, which is a fault
    // - '%': brittle stone
    // - ' ': an open cell with the garden or a cave behind it
    // - '.': an open cell with a wall of earth behind it
    // - '-', '|', ',': an open cell that is shaded from above, from the side or from across the corner
    char LookOf(Vector2Int cell) const {
        const TileGraphicsSet& earth = World->GetSetByType(TileTypeEnum::DefaultDiggable);
        const TileGraphicsSet& stone = World->GetSetByType(TileTypeEnum::DefaultIndestructible);
        const TileGraphicsSet& air = World->GetSetByType(TileTypeEnum::Empty);
        if (Has(cell, earth.LawnPlatforms) || Has(cell, earth.LawnPlatformEnds)) return '~';
        if (Map.MatterAt(cell) == Matter::Earth) return '=';
        if (Has(cell, World->GetSetByType(TileTypeEnum::DefaultDestructible).Tiles)) return '%';
        const int blockCount = CountBlocksOver(cell, stone.Tiles, stone.Blocks),
                  enclosedCount = CountBlocksOver(cell, stone.EnclosedTiles, stone.EnclosedBlocks);
        if (!Map.IsOpen(cell)) return blockCount + enclosedCount != 1 ? '?' : blockCount == 1 ? '#' : 'o';
        if (Has(cell, {air.Shadows.Top})) return '-';
        if (Has(cell, {air.Shadows.Side, air.Shadows.Step})) return '|';
        if (Has(cell, {air.Shadows.Corner})) return ',';
        return Has(cell, air.Tiles) ? '.' : ' ';
    }
    // Returns the look of all cells, including the border cells around the level.
    Rows Looks() const {
        Rows rows;
        for (int y = Size.Y; y >= -1; --y) {
            rows.emplace_back();
            for (int x = -1; x <= Size.X; ++x) rows.back() += LookOf({x, y});
        }
        return rows;
    }
};

std::string JoinLines(const Rows& rows) {
    return std::accumulate(rows.begin(), rows.end(), std::string(),
                           [](std::string text, const std::string& row) { return text + "\n" + row; });
}

}  // namespace

TEST_F(GroundTest, LooksDependOnTheSkyAndTheNeighbours) {
    const struct {
        const char* Name;
        Rows Drawing, Looks;
    } cases[] = {
        {"a lawn: narrow holes show earth, wide ones the garden",
         {"                   ",  //
          "=#= ====     ===   ",  //
          "=== =#==     ===%%=",  //
          "==================="},
         {"                     ",  //
          "                     ",  //
          "~~#~|~~~~     ~~~    ",  //
          "====|=o==     ===%%~~",  //
          "=========~~~~~=======",  //
          "====================="}},
        {"a cave",
         {"########",  //
          "#  #   #",  //
          "#      #",  //
          "#   == #",  //
          "########"},
         {"oooo##oo##",  //
          "##########",  //
          "##--#---##",  //
          "##|,-, |#o",  //
          "##| |==|#o",  //
          "##########",  //
          "oo######oo"}},
        {"a garden that leads into a hall",
         {"          ",  //
          "=====     ",  //
          "=         ",  //
          "=     ====",  //
          "=========="},
         {"            ",  //
          "            ",  //
          "~~~~~~      ",  //
          "==----      ",  //
          "==|...|~~~~~",  //
          "============",  //
          "============"}},
    };
    for (const auto& [name, drawing, looks] : cases) {
        Build(drawing);
        EXPECT_EQ(JoinLines(Looks()), JoinLines(looks)) << name;
    }
}

TEST_F(GroundTest, StonesChangeColorWhenSomebodyDigsBesideThem) {
    Build({"#======#",  //
           "##====##",  //
           "########"});
    EXPECT_EQ(JoinLines(Looks()), JoinLines({"oooooooooo",  //
                                             "oo======oo",  //
                                             "ooo====ooo",  //
                                             "oooooooooo",  //
                                             "oooooooooo"}));
    // A large block changes colour as a whole.
    Open({4, 1});
    EXPECT_EQ(JoinLines(Looks()), JoinLines({"oooooooooo",  //
                                             "oo======oo",  //
                                             "ooo==-=ooo",  //
                                             "ooo####ooo",  //
                                             "ooooo##ooo"}));
}

TEST_F(GroundTest, EarthFloorsCurveUpAtWalls) {
    const TileGraphicsSet& earth = World->GetSetByType(TileTypeEnum::DefaultDiggable);
    for (const char* rowAbove : {"#   =#", "#   ##", "#   %#"}) {
        Build({"######", rowAbove, "#=====", "######"});
        EXPECT_TRUE(Has({4, 1}, earth.Quarters.InnerCorner)) << rowAbove;
        EXPECT_FALSE(Has({3, 1}, earth.Quarters.InnerCorner)) << rowAbove;
    }
}

TEST_F(GroundTest, StoneFloorsEndWhereTheEarthBegins) {
    const Sprites& earthEnds = World->GetSetByType(TileTypeEnum::DefaultDiggable).LawnPlatformEnds;
    const Sprites& stoneEnds = World->GetSetByType(TileTypeEnum::DefaultIndestructible).PlatformEnds;
    Build({"      ",  //
           "==#%==",  //
           "======"});
    for (int x : {2, 3}) EXPECT_TRUE(Has({x, 1}, stoneEnds)) << x;
    for (int x : {1, 4}) EXPECT_TRUE(Has({x, 1}, earthEnds)) << x;
    for (int x : {0, 5}) EXPECT_FALSE(Has({x, 1}, earthEnds)) << x;
}

// If the wall stuck out beyond the border cells, nothing would cover it.
TEST_F(GroundTest, BackWallEndsWithTheBorderCells) {
    const Sprites& wall = World->GetSetByType(TileTypeEnum::Empty).Tiles;
    Build({"    ",  //
           "====",  //
           "===="});
    ASSERT_TRUE(Has({0, -1}, wall));
    for (const Mosaic::Piece& piece : PiecesOf({0, -1})) {
        if (std::ranges::find(wall, piece.Sprite) == wall.end()) continue;
        EXPECT_FLOAT_EQ(piece.Sprite->Size().X * piece.Scale.X, 1);
        EXPECT_FLOAT_EQ(piece.Sprite->Size().Y * piece.Scale.Y, 1);
    }
}

TEST_F(GroundTest, GroundOfOpenLevelsContinuesBesideThem) {
    for (char floor : {'=', '#'}) {
        Build({std::string(20, ' '), std::string(20, floor)});
        SceneObject& outerGround = Scene.AddChild("Beyond");
        TestedGround.BuildOuterGround(outerGround);
        ASSERT_GT(outerGround.ChildCount(), 0u) << floor;
        for (std::size_t i = 0; i < outerGround.ChildCount(); ++i)
            EXPECT_FALSE(outerGround.Child(i).Need<Mosaic>().Pieces().empty()) << floor << i;
    }
}

TEST_F(GroundTest, StonesRemovedAtTheEdgeAlsoVanishBeyondIt) {
    Build({"     ", "#    ", "====="});
    ASSERT_FALSE(PiecesOf({-1, 1}).empty());
    LevelGrid grid;
    FillGrid({"     ", "     ", "====="}, grid);
    TestedGround.Build(grid, Size, World, Mosaics, {}, {});
    EXPECT_TRUE(PiecesOf({-1, 1}).empty());
}

// Each sprite covers half a tile. If the edges of two sprites differed, a vertical line would be visible in
// the grass between them.
TEST_F(GroundTest, LawnSpritesJoinSeamlessly) {
    for (const std::string ground : {"art/garden/ground/", "art/beyond/ground/"}) {
        auto draw = [&](const char* name) {
            const std::shared_ptr<const ArtFile> file = ArtFile::Read(Content, ground + name);
            return file->Render(static_cast<int>(file->Size.X), static_cast<int>(file->Size.Y));
        };
        const Bitmap grassTop = draw("GrassTop");
        const struct {
            const char* Name;
            bool JoinsOnLeft, JoinsOnRight;
        } others[] = {{"GrassTop2", true, true}, {"GrassOuter", false, true}};
        for (const auto& [name, joinsOnLeft, joinsOnRight] : others) {
            const Bitmap other = draw(name);
            ASSERT_EQ(other.Height, grassTop.Height) << ground << name;
            // Skip the top two rows of pixels, since the upper edge of the grass isn't opaque.
            for (int y = 2; y < grassTop.Height; ++y) {
                auto expectSame = [&](int x, int otherX) {
                    for (int c = 0; c < 4; ++c)
                        EXPECT_NEAR(grassTop.At(x, y)[c], other.At(otherX, y)[c], 8) << ground << name << y;
                    EXPECT_EQ(grassTop.At(x, y)[3], 255) << ground << name << y;
                };
                if (joinsOnLeft) expectSame(0, 0);
                if (joinsOnRight) expectSame(grassTop.Width - 1, other.Width - 1);
            }
        }
    }
}

TEST_F(GroundTest, BuriedFindsStayWhenTheCellAboveIsDug) {
    const Sprites& finds = World->GetSetByType(TileTypeEnum::DefaultDiggable).EmbeddedDetails.Inside;
    Build(Rows(9, std::string(25, '=')));
    int count = 0;
    for (int x = 1; x < Size.X - 1; ++x) {
        if (!Has({x, 4}, finds)) continue;
        ++count;
        Open({x, 5});
        EXPECT_TRUE(Has({x, 4}, finds)) << x;
    }
    EXPECT_GT(count, 0);
}
