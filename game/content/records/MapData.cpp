/*
 * Reads, measures and copies world maps, and names their export files. Reading refuses negative
 * positions but lets through those beyond the upper limit, which `GetSize` then skips. Copies go
 * through `MapMeta::Copy`, which renews the time and keeps the stage and the progress id.
 */
#include "game/content/records/MapData.h"

#include "engine/base/Format.h"
#include "engine/data/DataError.h"
#include "engine/data/Describe.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/records/ContentLimits.h"
#include "game/content/records/FileNames.h"

namespace Quarro {

void MapMeta::Describe(Description<MapMeta>& fields) {
    fields.Add("Updated", &MapMeta::Updated).Add("w", &MapMeta::Stage);
}

MapMeta::MapMeta(std::shared_ptr<const StageItem> stage)
    : Updated(DateTime::UtcNow()), Stage(std::move(stage)) {}

MapMeta MapMeta::Copy() const {
    MapMeta copy(Stage);
    // The constructor doesn't set this, and without it the copy would lose its link to the
    // player's stored progress.
    copy.ProgressId = ProgressId;
    return copy;
}

void MapStaticData::Describe(Description<MapStaticData>& fields) { fields.Add("t", &MapStaticData::Objects); }

void MapStaticData::AfterRead(const Json& json) {
    json.At("t").AsList();
    for (std::size_t i = 0; i < Objects.size(); ++i) {
        Vector2 position = Objects[i].GridPosition;
        if (position.X >= 0 && position.Y >= 0) continue;
        DataError error(Format("({0}, {1}) is off the map", position.X, position.Y));
        // The path is built from the inside out: the field "c", in item `i`, in the list "t".
        error.PrependField("c");
        error.PrependItem(i);
        error.PrependField("t");
        throw error;
    }
}

Vector2Int MapStaticData::GetSize() const {
    Vector2 size{3, 3};
    for (const BasicObjectData& object : Objects) {
        // An object out of bounds is skipped altogether, so that one stray position can't blow up
        // the map.
        if (!ContentLimits::IsWithinMapLimits(object.GridPosition)) continue;
        // Positions count from 0, hence the 1: an object at (7, 2) makes the map 8 x 3.
        if (object.GridPosition.X >= size.X) size.X = object.GridPosition.X + 1;
        if (object.GridPosition.Y >= size.Y) size.Y = object.GridPosition.Y + 1;
    }
    return RoundToVector2Int(size);
}

void MapData::Describe(Description<MapData>& fields) {
    fields.Add("mt", &MapData::Meta).Add("st", &MapData::Static).Add("aot", &MapData::_autoOpenTiles);
}

void MapData::AfterRead(const Json& json) {
    // "aot" isn't required here, unlike the other two parts.
    for (const char* part : {"mt", "st"}) json.At(part).AsObject();
}

MapData MapData::CreateEmptyForStage(std::shared_ptr<const StageItem> stage) {
    MapData map;
    map.Meta = MapMeta(std::move(stage));
    return map;
}

MapData MapData::WithData(MapStaticData data) const {
    MapData copy;
    copy.Meta = Meta.Copy();
    copy.Static = std::move(data);
    // Carried over so that a copy is written with the same "aot" as its source.
    copy._autoOpenTiles = _autoOpenTiles;
    return copy;
}

// Follows the order of the objects, and lists a level twice if two objects name it.
std::vector<std::string> MapData::Levels() const {
    std::vector<std::string> levels;
    for (const BasicObjectData& object : Static.Objects) {
        const std::string* level = object.FindParameter(LevelParameterName);
        if (level && !level->empty()) levels.push_back(*level);
    }
    return levels;
}

std::string MapData::JsonFileName() const {
    std::string id = Stage() ? Stage()->ResourceId : "";
    // Looked up before the id is cut, as the database needs all of it. The stage "stage2-b" at
    // index 1 gives "Map_2_stage2.json".
    int number = StagesDatabase::Instance()->IndexOf(id) + 1;
    std::size_t dash = id.find('-');
    // An id that starts with "-" stays whole, since the cut would leave nothing.
    if (dash != std::string::npos && dash > 0) id.resize(dash);
    return Format("Map_{0}_{1}.json", number, FileNames::Sanitize(id));
}

}  // namespace Quarro
