#include "game/map/builder/MapGrowth.h"

#include <map>

#include <gtest/gtest.h>

using namespace Quarro;
using enum MapTileStateEnum;

namespace {

// A map drawn as text, seen from above: x to the right, y up. `.` is empty, `#` an obstacle, a letter a
// level.
struct DrawnMap : MapGrowth::Host {
    std::vector<std::string> Rows;
    std::map<char, bool> IsWon;
    MapGrowth Growth{*this};
    // The cells in the order in which their states were shown: x and y as one digit each.
    std::string Shown;

    explicit DrawnMap(std::vector<std::string> rows) : Rows(std::move(rows)) {
        Growth.Rebuild({static_cast<int>(Rows[0].size()), static_cast<int>(Rows.size())});
        Growth.Purchase({0, 0});
        Growth.ShowAll();
    }
    char SymbolAt(Vector2Int cell) const {
        return Rows[Rows.size() - 1 - static_cast<std::size_t>(cell.Y)][static_cast<std::size_t>(cell.X)];
    }
    std::optional<MapGrowth::Demand> DemandAt(Vector2Int cell) override {
        char symbol = SymbolAt(cell);
        if (symbol == '.') return std::nullopt;
        auto id = static_cast<std::uint64_t>(cell.Y * 100 + cell.X + 1);
        if (symbol == '#') return MapGrowth::Demand{id, Blocked};
        return MapGrowth::Demand{id, IsWon[symbol] ? CompleteInteractive : NoncompleteInteractive};
    }
    void Show(Vector2Int cell, MapTileStateEnum) override {
        Shown += std::to_string(cell.X) + std::to_string(cell.Y) + " ";
    }
    void OnInteractiveObjectChanged(Vector2Int, MapTileStateEnum) override {}

    void Win(char level) {
        IsWon[level] = true;
        for (int x = 0; x < Growth.Size().X; ++x) {
            for (int y = 0; y < Growth.Size().Y; ++y) {
                if (SymbolAt({x, y}) == level) Growth.SetDemand({x, y}, *DemandAt({x, y}));
            }
        }
    }
    // Returns the cells' states as text: ` ` hidden, `?` about to open, `~` kept closed by a level, `o` open,
    // `!` unfinished level, `*` finished level, `#` obstacle.
    std::string StatesAsText() const {
        std::string text;
        for (int y = Growth.Size().Y - 1; y >= 0; --y) {
            for (int x = 0; x < Growth.Size().X; ++x)
                text += " ?~o!**#"[static_cast<int>(Growth.StateAt({x, y}))];
            text += "\n";
        }
        return text;
    }
};

}  // namespace

// Level A keeps the three cells of the gap above it closed. Once A is won, land spreads through the gap, up
// to level B.
TEST(MapGrowthTest, LandGrowsFromLevelToLevel) {
    DrawnMap map({"..B..", ".....", "#...#", "..A..", "....."});
    EXPECT_EQ(map.StatesAsText(),
              "     \n"
              "     \n"
              "#~~~ \n"
              "oo!~ \n"
              "oo~~ \n");
    map.Win('A');
    map.Growth.ShowAll();
    EXPECT_EQ(map.StatesAsText(),
              " ~!~ \n"
              " ~o~ \n"
              "#ooo#\n"
              "oo*oo\n"
              "ooooo\n");
}

// Once a level is won, the closed cells around it open clockwise from the top. The cells (1, 1) and (1, 2)
// were open before land reached the level, so they don't change.
TEST(MapGrowthTest, CellsAroundAWonLevelOpenClockwise) {
    DrawnMap map({".....", ".....", "..A..", ".....", "....."});
    map.Shown.clear();
    map.Win('A');
    map.Growth.ShowAll();
    EXPECT_EQ(map.Shown, "22 23 33 32 31 21 13 ");
}

TEST(TileStateDataTest, DemandsAndPurchasesDecideTheState) {
    TileStateData cell;
    EXPECT_EQ(cell.State(), Hidden);
    EXPECT_TRUE(cell.SetUnlockable());
    EXPECT_FALSE(cell.SetUnlockable());
    EXPECT_EQ(cell.State(), Unlockable);

    // Land has reached a cell with an obstacle. An unfinished level beside the cell keeps it closed; once the
    // level is finished, the obstacle decides again.
    cell.SetStateBySelfObject(1, Blocked);
    EXPECT_EQ(cell.State(), Blocked);
    cell.SetStateByNeighbourObject(2, LockedByInteractive);
    EXPECT_EQ(cell.State(), LockedByInteractive);
    EXPECT_FALSE(cell.SetStateByNeighbourObject(2, LockedByInteractive));
    cell.SetStateByNeighbourObject(2, Opened);
    EXPECT_EQ(cell.State(), Blocked);
    // `Purchase` opens a cell even if it holds an obstacle.
    EXPECT_TRUE(cell.Purchase());
    EXPECT_EQ(cell.State(), Opened);

    TileStateData betweenLevels;
    betweenLevels.SetStateByNeighbourObject(1, LockedByInteractive);
    betweenLevels.SetStateByNeighbourObject(2, Opened);
    EXPECT_EQ(betweenLevels.State(), Opened);
    EXPECT_TRUE(betweenLevels.Remove(2));
    EXPECT_EQ(betweenLevels.State(), LockedByInteractive);
    betweenLevels.SetStateBySelfObject(3, NoncompleteInteractive);
    EXPECT_FALSE(betweenLevels.Purchase());
    EXPECT_EQ(betweenLevels.State(), NoncompleteInteractive);
}
