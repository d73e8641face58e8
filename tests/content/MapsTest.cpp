/*
 * Plays each map in the assets to its end without drawing anything, and checks in which order its
 * levels come within reach. `PlayedMap` is the host of a `MapGrowth`: the growth asks it what
 * stands on a cell, and it notes down the cells that the growth reports as open or reached. The
 * test completes the levels one by one, compares the notes with the expected order, and rebuilds
 * the map from its completed cells to compare the open ones.
 */
#include "engine/data/Assets.h"
#include "game/content/drawings/MapDrawing.h"
#include "game/content/items/MapPlaceableItem.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/progress/MapProgressData.h"
#include "game/map/builder/MapGrowth.h"

#include <algorithm>
#include <set>

#include <gtest/gtest.h>

using namespace Quarro;
using Cell = std::pair<int, int>;

namespace {

// Plays a map without showing it.
class PlayedMap : MapGrowth::Host {
public:
    PlayedMap(const MapData& map, std::set<Cell> completedCells)
        : CompletedCells(std::move(completedCells)), _map(map) {
        // `DemandAt` answers from these kinds, so they are gathered before the growth is set
        // going. Decorations that don't block their cell get no entry, and so no demand.
        for (const BasicObjectData& object : map.Static.Objects) {
            Vector2Int cell = RoundToVector2Int(object.GridPosition);
            if (!KindOf(object).empty()) _kindByCell[{cell.X, cell.Y}] = KindOf(object);
        }
        _growth.Rebuild(map.GetSize());
        for (Vector2Int cell : MapProgressData::StartingZone()) _growth.Purchase(cell);
        _growth.ShowAll();
        // `Complete` inserts the very cell that the loop is at. It is in the set already, so
        // nothing is added and the loop stays valid.
        for (const Cell& cell : CompletedCells) Complete(cell);
    }

    // The cell must have an entry in `_kindByCell`, or else there is no demand to pass on.
    void Complete(const Cell& cell) {
        CompletedCells.insert(cell);
        Vector2Int mapCell(cell.first, cell.second);
        _growth.SetDemand(mapCell, *DemandAt(mapCell));
        _growth.ShowAll();
    }

    // The cells of completed levels, gates and ruins.
    std::set<Cell> CompletedCells;
    std::set<Cell> OpenCells;
    // The cells of levels and other objects that the player can get to.
    std::set<Cell> ReachedCells;

private:
    // Returns the item's id. For decorations, returns "obstacle" if they block their cell, or else an empty
    // text.
    std::string KindOf(const BasicObjectData& object) const {
        auto item = _map.Stage()->GetPlaceable(object.ItemId);
        if (!item) throw std::runtime_error("the stage has no " + object.ItemId);
        if (item->NotDecor()) return object.ItemId;
        return item->DecorType == MapItemTypeEnum::StaticObstacle ? "obstacle" : "";
    }

    std::optional<MapGrowth::Demand> DemandAt(Vector2Int cell) override {
        auto found = _kindByCell.find({cell.X, cell.Y});
        if (found == _kindByCell.end()) return std::nullopt;
        // Gives each cell its own id as long as Y stays between 0 and 999: cell (2, 3) gets 2004.
        // Adding 1 keeps cell (0, 0) from getting 0.
        auto id = static_cast<TileStateData::ObjectId>(cell.X * 1000 + cell.Y + 1);
        if (found->second == "obstacle") return MapGrowth::Demand{id, MapTileStateEnum::Blocked};
        // A portal's cell counts as completed as soon as land reaches it.
        bool isCompleted = found->second == "portal" || CompletedCells.contains({cell.X, cell.Y});
        return MapGrowth::Demand{id, !isCompleted              ? MapTileStateEnum::NoncompleteInteractive
                                     : found->second == "gate" ? MapTileStateEnum::CompleteInteractiveHidden
                                                               : MapTileStateEnum::CompleteInteractive};
    }
    // Relies on the order of the enum's values: `Opened` and those after it count as open. Cells
    // are only added, so a later, lower state doesn't take one out again.
    void Show(Vector2Int cell, MapTileStateEnum state) override {
        if (state >= MapTileStateEnum::Opened) OpenCells.insert({cell.X, cell.Y});
    }
    void OnInteractiveObjectChanged(Vector2Int cell, MapTileStateEnum) override {
        ReachedCells.insert({cell.X, cell.Y});
    }

    const MapData& _map;
    std::map<Cell, std::string> _kindByCell;
    MapGrowth _growth{*this};
};

// Keeps the order of the map's objects, which the test takes as the order of play.
std::vector<Cell> CellsOf(const MapData& map, std::initializer_list<std::string_view> items) {
    std::vector<Cell> cells;
    for (const BasicObjectData& object : map.Static.Objects) {
        Vector2Int cell = RoundToVector2Int(object.GridPosition);
        if (std::ranges::find(items, object.ItemId) != items.end()) cells.push_back({cell.X, cell.Y});
    }
    return cells;
}

}  // namespace

// No matter when the gate and the ruin are opened, each level opens exactly the next one, and a returning
// player finds the same cells open.
TEST(MapsTest, OpenTheirLevelsInOrder) {
    Assets content("assets");
    for (const std::string& address : content.List("maps", ".txt")) {
        auto map = content.Load<MapData>(address);
        map->Stage()->Load().operator co_await().await_resume();
        std::vector<Cell> levels = CellsOf(*map, {"level"}), gateAndRuin = CellsOf(*map, {"gate", "ruin"});
        EXPECT_EQ(map->Levels().size(), levels.size()) << address << " leads to a level that isn't there";
        // With three levels, this runs from 0 to 4. At 2, gate and ruin are opened after the
        // second win at the earliest; at 4, they stay closed to the end, as there are only three
        // wins.
        for (std::size_t winsBeforeGateAndRuin = 0; winsBeforeGateAndRuin <= levels.size() + 1;
             ++winsBeforeGateAndRuin) {
            PlayedMap playedMap(*map, {});
            for (std::size_t winCount = 0;; ++winCount) {
                for (std::size_t i = 0; i < levels.size(); ++i) {
                    EXPECT_EQ(playedMap.ReachedCells.contains(levels[i]), i <= winCount)
                        << address << ": level " << i + 1 << " after level " << winCount;
                }
                if (winCount == levels.size()) break;
                playedMap.Complete(levels[winCount]);
                // The player can open only what is within reach, so a gate that is still out of
                // reach is tried again after the next win.
                for (const Cell& cell : gateAndRuin) {
                    if (winCount + 1 >= winsBeforeGateAndRuin && playedMap.ReachedCells.contains(cell))
                        playedMap.Complete(cell);
                }
                // The second map completes the same cells sorted by X and Y, not in the order of
                // play, so the result mustn't depend on that order.
                EXPECT_EQ(PlayedMap(*map, playedMap.CompletedCells).OpenCells, playedMap.OpenCells)
                    << address << " after level " << winCount + 1;
            }
        }
    }
}
