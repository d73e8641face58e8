#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Vector2Int.h"
#include "engine/data/Assets.h"
#include "game/content/records/BasicObjectData.h"
#include "game/content/records/ItemById.h"

namespace Quarro {

class StagesDatabase;
class StageItem;

struct MapMeta {
    static void Describe(Description<MapMeta>& fields);

    MapMeta() = default;
    // The map is dated now.
    explicit MapMeta(std::shared_ptr<const StageItem> stage);
    MapMeta Copy() const;

    // The name under which the player's progress on the map is stored. Set by the catalog that the map is
    // from.
    std::string ProgressId;
    DateTime Updated;
    ItemById<StageItem, StagesDatabase> Stage;
};

struct MapStaticData {
    static void Describe(Description<MapStaticData>& fields);
    void AfterRead(const Json& json);

    // The map's size in cells: 3 x 3 at least, and enough for all objects within `ContentLimits::MaxMapSize`.
    Vector2Int GetSize() const;

    std::vector<BasicObjectData> Objects;
};

// The record of a stage's world map: {"mt":{...},"st":{...},"aot":false}. Reading a record and writing it
// again gives the same text. Reading rejects maps that can't be built.
class MapData {
public:
    static void Describe(Description<MapData>& fields);
    void AfterRead(const Json& json);

    static MapData CreateEmptyForStage(std::shared_ptr<const StageItem> stage);
    // Copies are dated now.
    MapData Copy() const { return WithData(Static); }
    MapData WithData(MapStaticData data) const;

    const std::string& ProgressId() const { return Meta.ProgressId; }
    const std::shared_ptr<const StageItem>& Stage() const { return Meta.Stage; }
    Vector2Int GetSize() const { return Static.GetSize(); }
    // The ids of the levels on the map.
    std::vector<std::string> Levels() const;
    // Whether cells open by themselves as soon as they can. Always true, whatever the record says.
    bool AutoOpenTiles() const { return true; }

    // The map's file name in exports: "Map_1_forest.json" for the first stage, whose id begins with
    // "forest-".
    std::string JsonFileName() const;

    MapMeta Meta;
    MapStaticData Static;

    // The parameter of an object on the map that holds the id of its level. No other parameter has this name.
    static constexpr const char* LevelParameterName = "level";

private:
    bool _autoOpenTiles = false;
};

}  // namespace Quarro

// The maps that come with the game are drawings: see game/content/drawings/MapDrawing.h.
template <>
struct Engine::AssetKind<Quarro::MapData> {
    static constexpr std::string_view Extension = ".txt";
    static std::shared_ptr<Quarro::MapData> Load(Assets& assets, const std::string& address);
};
