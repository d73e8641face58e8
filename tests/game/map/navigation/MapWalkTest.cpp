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
            GetWorld().System<InputState>().NextFrame(0.02f);
        }
    }
    Place Here() {
        return Services()
            .Get<MapBuilderModel>()
            .SelectableAt(Services().Get<MapNavigationModel>().PointedCell.Value())
            .Get();
    }
    void Press(Key key) {
        Place from = Here();
        GetWorld().System<InputState>().SetKey(key, true);
        Run(0.15);
        GetWorld().System<InputState>().SetKey(key, false);
        Run(0.1);
        _destinations[from][key] = Here();
        // Escape leads from the buttons beside the map back to where the player was.
        auto& areButtonsFocused = Services().Get<MapNavigationModel>().AreButtonsFocused;
        if (!areButtonsFocused.Value()) return;
        _wasAtButtons = true;
        GetWorld().System<InputState>().SetKey(Key::Escape, true);
        Run(0.1);
        GetWorld().System<InputState>().SetKey(Key::Escape, false);
        Run(0.1);
        EXPECT_FALSE(areButtonsFocused.Value());
        EXPECT_EQ(Here(), from);
    }
    // Returns the keys that lead to the nearest place with an untried key, followed by that key. Empty if no
    // untried key is left.
    std::vector<Key> KeysToUntried() {
        std::vector<std::pair<Place, std::vector<Key>>> paths{{Here(), {}}};
        std::set<Place> seen{Here()};
        for (std::size_t i = 0; i < paths.size(); ++i) {
            auto [place, keys] = paths[i];
            for (Key key : {Key::Left, Key::Right, Key::Up, Key::Down}) {
                keys.push_back(key);
                auto destination = _destinations[place].find(key);
                if (destination == _destinations[place].end()) return keys;
                if (seen.insert(destination->second).second) paths.emplace_back(destination->second, keys);
                keys.pop_back();
            }
        }
        return {};
    }
    std::set<Place> ReachedFrom(Place start) {
        std::set<Place> reached{start};
        std::vector<Place> next{start};
        while (!next.empty()) {
            Place place = next.back();
            next.pop_back();
            for (const auto& [key, destination] : _destinations[place]) {
                if (reached.insert(destination).second) next.push_back(destination);
            }
        }
        return reached;
    }

    // Wins the current stage's levels, then explores its map. After the last stage, `ComingSoonWindow` opens
    // and must be closed first.
    void ExploreWonMap(const std::string& stage, bool isLast) {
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
        for (auto keys = KeysToUntried(); !keys.empty(); keys = KeysToUntried()) {
            for (Key key : keys) Press(key);
        }
        std::set<Place> open;
        const auto& map = Services().Get<MapBuilderModel>();
        for (const Ref<MapObject>& object : map.Objects()) {
            if (map.SelectableAt(object->Cell()) == object) open.insert(object.Get());
        }
        // Twelve levels, the portal, and at least one ruin or gate.
        EXPECT_GE(open.size(), 14u);
        for (Place place : open)
            EXPECT_TRUE(ReachedFrom(place) == open) << "from " << place->Cell().X << " " << place->Cell().Y;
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
    ExploreWonMap("stage1", false);
    auto& holder = Services().Get<Scenes::Model::CrossSceneDataHolder>();
    holder.Stage = StagesDatabase::Instance()->GetNext(*holder.Stage);
    Ask("scene MapScene");
    ExploreWonMap("stage2", true);
}
