#include "engine/input/InputState.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/objects/MapObject.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "tests/game/level/GameOnMap.h"

#include <map>
#include <set>
#include <utility>

using namespace Quarro;

namespace {

// Explores a map with short presses of the arrow keys, until it knows where each key leads from each place.
struct MapWalkTest : GameOnMap {
    using Place = const MapObject*;

    void Run(double seconds) {
        for (double now = 0; now < seconds; now += 0.02) {
            Game.GetLoop().Step(0.02);
            GetWorld().System<InputState>().EndFrame(0.02f);
        }
    }
    Place PointedObject() {
        return Services()
            .Get<MapBuilderModel>()
            .SelectableObjectAt(Services().Get<MapNavigationModel>().PointedCell.Value())
            .Get();
    }
    void PressAndRecord(Key key) {
        Place from = PointedObject();
        GetWorld().System<InputState>().SetKey(key, true);
        Run(0.15);
        GetWorld().System<InputState>().SetKey(key, false);
        Run(0.1);
        _destinations[from][key] = PointedObject();
        // Escape leads from the buttons beside the map back to where the player was.
        auto& areButtonsFocused = Services().Get<MapNavigationModel>().AreButtonsFocused;
        if (!areButtonsFocused.Value()) return;
        _wasAtButtons = true;
        GetWorld().System<InputState>().SetKey(Key::Escape, true);
        Run(0.1);
        GetWorld().System<InputState>().SetKey(Key::Escape, false);
        Run(0.1);
        EXPECT_FALSE(areButtonsFocused.Value());
        EXPECT_EQ(PointedObject(), from);
    }
    // Returns the keys that lead to the nearest place with an untried key, followed by that key. Empty if no
    // untried key is left.
    std::vector<Key> PathToUntriedKey() {
        std::vector<std::pair<Place, std::vector<Key>>> paths{{PointedObject(), {}}};
        std::set<Place> visited{PointedObject()};
        for (std::size_t i = 0; i < paths.size(); ++i) {
            auto [place, keys] = paths[i];
            for (Key key : {Key::Left, Key::Right, Key::Up, Key::Down}) {
                keys.push_back(key);
                auto destination = _destinations[place].find(key);
                if (destination == _destinations[place].end()) return keys;
                if (visited.insert(destination->second).second) paths.emplace_back(destination->second, keys);
                keys.pop_back();
            }
        }
        return {};
    }
    std::set<Place> ReachableFrom(Place start) {
        std::set<Place> reachable{start};
        std::vector<Place> pending{start};
        while (!pending.empty()) {
            Place place = pending.back();
            pending.pop_back();
            for (const auto& [key, destination] : _destinations[place]) {
                if (reachable.insert(destination).second) pending.push_back(destination);
            }
        }
        return reachable;
    }

    // Wins the current stage's levels, then explores its map. After the last stage, `ComingSoonWindow` opens
    // and must be closed first.
    void WinLevelsAndExploreMap(const std::string& stage, bool isLast) {
        RunUntil("map " + stage + " ready");
        for (int level = 1; level <= 12; ++level) Ask(("win " + std::to_string(level)).c_str());
        Ask("scene MapScene");
        // The camera shows the portal first.
        Run(10);
        RunUntil("map " + stage + " ready");
        if (isLast) {
            RunUntil("window ComingSoonWindow Opened");
            GetWorld().System<InputState>().SetKey(Key::Escape, true);
            Run(0.1);
            GetWorld().System<InputState>().SetKey(Key::Escape, false);
            Run(1);
        }
        for (auto keys = PathToUntriedKey(); !keys.empty(); keys = PathToUntriedKey()) {
            for (Key key : keys) PressAndRecord(key);
        }
        std::set<Place> selectable;
        const auto& map = Services().Get<MapBuilderModel>();
        for (const Ref<MapObject>& object : map.Objects()) {
            if (map.SelectableObjectAt(object->Cell()) == object) selectable.insert(object.Get());
        }
        // Twelve levels, the portal, and at least one ruin or gate.
        EXPECT_GE(selectable.size(), 14u);
        for (Place place : selectable)
            EXPECT_TRUE(ReachableFrom(place) == selectable)
                << "from " << place->Cell().X << " " << place->Cell().Y;
        EXPECT_TRUE(std::exchange(_wasAtButtons, false));
        _destinations.clear();
    }

private:
    std::map<Place, std::map<Key, Place>> _destinations;
    bool _wasAtButtons = false;
};

}  // namespace

TEST_F(MapWalkTest, ShortPressesReachEveryPlaceFromEveryOther) {
    Ask("returning told");
    WinLevelsAndExploreMap("stage1", false);
    auto& holder = Services().Get<Scenes::Model::CrossSceneDataHolder>();
    holder.Stage = StagesDatabase::Instance()->GetNext(*holder.Stage);
    Ask("scene MapScene");
    WinLevelsAndExploreMap("stage2", true);
}
