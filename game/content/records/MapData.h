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
    // Dated now.
    explicit MapMeta(std::shared_ptr<const StageItem> stage);
    MapMeta Copy() const;

    // The slot of the player's progress on the map. Set by the catalog that the map is from.
    std::string ProgressId;
    DateTime Updated;
    ItemById<StageItem, StagesDatabase> Stage;
};

struct MapStaticData {
    static void Describe(Description<MapStaticData>& fields);
    void AfterRead(const Json& json);

    // In cells: 3 x 3 at least, and enough for all objects.
    Vector2Int GetSize() const;

    std::vector<BasicObjectData> Objects;
};

// A stage's world map as it was built: {"mt":{...},"st":{...},"aot":false}. Reading and writing it gives the
// same text. Reading rejects maps that can't be built.
class MapData {
public:
    static void Describe(Description<MapData>& fields);
    void AfterRead(const Json& json);

    static MapData CreateEmptyForStage(std::shared_ptr<const StageItem> stage);
    // Both return a map that is dated now.
    MapData Copy() const { return WithData(Static); }
    MapData WithData(MapStaticData data) const;

    const std::string& ProgressId() const { return Meta.ProgressId; }
    const std::shared_ptr<const StageItem>& Stage() const { return Meta.Stage; }
    Vector2Int GetSize() const { return Static.GetSize(); }
    // The ids of the levels that it leads to.
    std::vector<std::string> Levels() const;
    // Whether cells open by themselves as soon as they can. Always true, whatever the record says.
    bool AutoOpenTiles() const { return true; }

    // For exports: "Map_1_forest.json" for the first stage, whose id begins with "forest-".
    std::string JsonFileName() const;

    MapMeta Meta;
    MapStaticData Static;

    // The parameter in which an object on the map names the level that it leads to. No other parameter has
    // this name.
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
