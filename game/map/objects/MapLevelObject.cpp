#include "game/map/objects/MapLevelObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/MapData.h"

namespace Quarro {

REGISTER_COMPONENT(MapLevelObject);

void MapLevelObject::Describe(Description<MapLevelObject>& fields) {
    fields.Include<MapObject>()
        .Add("NextView", &MapLevelObject::NextView)
        .Add("DoneView", &MapLevelObject::DoneView);
}

std::vector<std::string> MapLevelObject::LevelsOf(const MapData& map) {
    std::vector<std::string> levels;
    for (const BasicObjectData& object : map.Static.Objects) {
        const std::string* level = object.FindParameter(LevelParameterName);
        if (!level || level->empty()) continue;
        auto item = map.Stage()->GetPlaceable(object.ItemId);
        if (dynamic_cast<const MapInteractiveItem*>(item.get())) levels.push_back(*level);
    }
    return levels;
}

void MapLevelObject::ShowCompleted(bool isCompleted) {
    if (NextView) NextView->SetActive(!isCompleted);
    if (DoneView) DoneView->SetActive(isCompleted);
}

void MapLevelObject::ConfigureInternal() {
    MapObject::ConfigureInternal();
    LevelParameter = &AddParameter<StringObjectParameter>(LevelParameterName, "");
    IndexParameter = &AddParameter<IntObjectParameter>(IndexParameterName, "0", IndexConstraints());
}

}  // namespace Quarro
