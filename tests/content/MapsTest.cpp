#include "engine/data/Assets.h"
#include "game/content/drawings/MapDrawing.h"
#include "game/content/items/MapPlaceableItem.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/progress/MapProgressData.h"
#include "game/map/builder/MapOpening.h"

#include <algorithm>
#include <set>

#include <gtest/gtest.h>

using namespace Quarro;
using Cell = std::pair<int, int>;

namespace {

// Plays a map without showing it.
class PlayedMap : MapOpening::Host {
public:
    PlayedMap(const MapData& map, std::set<Cell> done) : DoneCells(std::move(done)), _map(map) {
        for (const BasicObjectData& object : map.Static.Objects) {
            Vector2Int cell = RoundToVector2Int(object.GridPosition);
            if (!KindOf(object).empty()) _things[{cell.X, cell.Y}] = KindOf(object);
        }
        _opening.Rebuild(map.GetSize());
        for (Vector2Int cell : MapProgressData::StartingZone()) _opening.Purchase(cell);
        _opening.ShowAll();
        for (const Cell& cell : DoneCells) Complete(cell);
    }

    void Complete(const Cell& cell) {
        DoneCells.insert(cell);
        Vector2Int place(cell.first, cell.second);
        _opening.SetDemand(place, *DemandAt(place));
        _opening.ShowAll();
    }

    // The cells of completed levels, gates and ruins.
    std::set<Cell> DoneCells;
    // All open cells.
    std::set<Cell> SeenCells;
    // The cells of levels and other objects that the player can get to.
    std::set<Cell> ReachedCells;

private:
    std::string KindOf(const BasicObjectData& object) const {
        auto item = _map.Stage()->GetPlaceable(object.ItemId);
        if (!item) throw std::runtime_error("the stage has no " + object.ItemId);
        if (item->NotDecor()) return object.ItemId;
        return item->DecorType == MapItemTypeEnum::StaticObstacle ? "obstacle" : "";
    }

    std::optional<MapOpening::Demand> DemandAt(Vector2Int cell) override {
        auto thing = _things.find({cell.X, cell.Y});
        if (thing == _things.end()) return std::nullopt;
        auto id = static_cast<TileStateData::ObjectId>(cell.X * 1000 + cell.Y + 1);
        if (thing->second == "obstacle") return MapOpening::Demand{id, MapTileStateEnum::Blocked};
        // A portal is done as soon as it is seen.
        bool isDone = thing->second == "portal" || DoneCells.contains({cell.X, cell.Y});
        return MapOpening::Demand{id, !isDone                   ? MapTileStateEnum::NoncompleteInteractive
                                      : thing->second == "gate" ? MapTileStateEnum::CompleteInteractiveHidden
                                                                : MapTileStateEnum::CompleteInteractive};
    }
    void Show(Vector2Int cell, MapTileStateEnum state) override {
        if (state >= MapTileStateEnum::Opened) SeenCells.insert({cell.X, cell.Y});
    }
    void OnReached(Vector2Int cell, MapTileStateEnum) override { ReachedCells.insert({cell.X, cell.Y}); }

    const MapData& _map;
    std::map<Cell, std::string> _things;
    MapOpening _opening{*this};
};

std::vector<Cell> Find(const MapData& map, std::initializer_list<std::string_view> items) {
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
        std::vector<Cell> levels = Find(*map, {"level"}), gateAndRuin = Find(*map, {"gate", "ruin"});
        EXPECT_EQ(map->Levels().size(), levels.size()) << address << " leads to a level that isn't there";
        for (std::size_t winsBeforeGateAndRuin = 0; winsBeforeGateAndRuin <= levels.size() + 1;
             ++winsBeforeGateAndRuin) {
            PlayedMap played(*map, {});
            for (std::size_t won = 0;; ++won) {
                for (std::size_t i = 0; i < levels.size(); ++i) {
                    EXPECT_EQ(played.ReachedCells.contains(levels[i]), i <= won)
                        << address << ": level " << i + 1 << " after level " << won;
                }
                if (won == levels.size()) break;
                played.Complete(levels[won]);
                for (const Cell& place : gateAndRuin) {
                    if (won + 1 >= winsBeforeGateAndRuin && played.ReachedCells.contains(place))
                        played.Complete(place);
                }
                EXPECT_EQ(PlayedMap(*map, played.DoneCells).SeenCells, played.SeenCells)
                    << address << " after level " << won + 1;
            }
        }
    }
}
