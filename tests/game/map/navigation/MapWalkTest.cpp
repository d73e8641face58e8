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

// Explores a map with short presses of the arrow keys, until it knows where each of them leads.
struct MapWalkTest : GameOnMap {
    using Place = const MapObject*;

    void Pass(double seconds) {
        for (double now = 0; now < seconds; now += 0.02) {
            Game.GetLoop().Step(0.02);
            GetWorld().System<InputState>().NextFrame(0.02f);
        }
    }
    Place Here() {
        return Things()
            .Get<MapBuilderModel>()
            .ChoiceAt(Things().Get<MapNavigationModel>().PointedCell.Value())
            .Get();
    }
    void Press(Key key) {
        Place from = Here();
        GetWorld().System<InputState>().SetKey(key, true);
        Pass(0.15);
        GetWorld().System<InputState>().SetKey(key, false);
        Pass(0.1);
        _ends[from][key] = Here();
        // From the buttons beside the map, Escape leads back to where he was.
        auto& areButtonsChosen = Things().Get<MapNavigationModel>().AreButtonsChosen;
        if (!areButtonsChosen.Value()) return;
        _wasAtButtons = true;
        GetWorld().System<InputState>().SetKey(Key::Escape, true);
        Pass(0.1);
        GetWorld().System<InputState>().SetKey(Key::Escape, false);
        Pass(0.1);
        EXPECT_FALSE(areButtonsChosen.Value());
        EXPECT_EQ(Here(), from);
    }
    // Returns the way to an untried key, through known places; empty if there is nothing left to try.
    std::vector<Key> WayToNew() {
        std::vector<std::pair<Place, std::vector<Key>>> ways{{Here(), {}}};
        std::set<Place> seen{Here()};
        for (std::size_t i = 0; i < ways.size(); ++i) {
            auto [place, way] = ways[i];
            for (Key key : {Key::Left, Key::Right, Key::Up, Key::Down}) {
                way.push_back(key);
                auto end = _ends[place].find(key);
                if (end == _ends[place].end()) return way;
                if (seen.insert(end->second).second) ways.emplace_back(end->second, way);
                way.pop_back();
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
            for (const auto& [key, end] : _ends[place]) {
                if (reached.insert(end).second) next.push_back(end);
            }
        }
        return reached;
    }

    // Wins all levels of the current stage first. After the last stage, the player is thanked.
    void WalkOverWonMap(const std::string& stage, bool isLast) {
        Until("map " + stage + " ready");
        for (int level = 1; level <= 12; ++level) Ask(("win " + std::to_string(level)).c_str());
        Ask("scene MapScene");
        // The ring is shown first.
        Pass(10);
        Until("map " + stage + " ready");
        if (isLast) {
            Until("window ComingSoonWindow Opened");
            GetWorld().System<InputState>().SetKey(Key::Escape, true);
            Pass(0.1);
            GetWorld().System<InputState>().SetKey(Key::Escape, false);
            Pass(1);
        }
        for (auto way = WayToNew(); !way.empty(); way = WayToNew()) {
            for (Key key : way) Press(key);
        }
        std::set<Place> open;
        const auto& map = Things().Get<MapBuilderModel>();
        for (const Ref<MapObject>& object : map.Objects()) {
            if (map.ChoiceAt(object->Cell()) == object) open.insert(object.Get());
        }
        EXPECT_GE(open.size(), 14u);
        for (Place place : open)
            EXPECT_TRUE(ReachedFrom(place) == open) << "from " << place->Cell().X << " " << place->Cell().Y;
        EXPECT_TRUE(std::exchange(_wasAtButtons, false));
        _ends.clear();
    }

private:
    std::map<Place, std::map<Key, Place>> _ends;
    bool _wasAtButtons = false;
};

}  // namespace

TEST_F(MapWalkTest, ShortPressesReachEveryPlaceFromEveryOther) {
    Ask("returning told");
    WalkOverWonMap("stage1", false);
    auto& holder = Things().Get<Scenes::Model::CrossSceneDataHolder>();
    holder.Stage = StagesDatabase::Instance()->GetNext(*holder.Stage);
    Ask("scene MapScene");
    WalkOverWonMap("stage2", true);
}
