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
    // Both set `Updated` to the current time.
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

// The record of a stage's world map: {"mt":{...},"st":{...},"aot":false}. Reading a record that the game has
// written, and writing it again, gives the same text. Reading rejects records with missing parts or negative
// positions. An unknown stage is read as null, so check `Stage()`.
class MapData {
public:
    static void Describe(Description<MapData>& fields);
    void AfterRead(const Json& json);

    static MapData CreateEmptyForStage(std::shared_ptr<const StageItem> stage);
    // Both return a copy whose `Meta.Updated` is the current time.
    MapData Copy() const { return WithData(Static); }
    MapData WithData(MapStaticData data) const;

    const std::string& ProgressId() const { return Meta.ProgressId; }
    const std::shared_ptr<const StageItem>& Stage() const { return Meta.Stage; }
    Vector2Int GetSize() const { return Static.GetSize(); }
    // The ids of the levels on the map.
    std::vector<std::string> Levels() const;
    // Whether cells open by themselves as soon as they can. Always true: the record's "aot" is ignored, and
    // only kept so that it is written back unchanged.
    bool AutoOpenTiles() const { return true; }

    // The map's file name in exports, such as "Map_1_stage1.json": the stage's number, then its id up
    // to the first "-", if it has one.
    std::string JsonFileName() const;

    MapMeta Meta;
    MapStaticData Static;

    // The name of the parameter that holds a level's id. Only levels have it, so `Levels` finds them even
    // before the stage is loaded.
    static constexpr const char* LevelParameterName = "level";

private:
    bool _autoOpenTiles = false;
};

}  // namespace Quarro

// The maps that come with the game are drawn as text: see game/content/drawings/MapDrawing.h.
template <>
struct Engine::AssetLoader<Quarro::MapData> {
    static constexpr std::string_view Extension = ".txt";
    static std::shared_ptr<Quarro::MapData> Load(Assets& assets, const std::string& address);
};
