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

void MapLevelObject::ShowCompleted(bool isCompleted) {
    if (NextView) NextView->SetActive(!isCompleted);
    if (DoneView) DoneView->SetActive(isCompleted);
}

void MapLevelObject::ConfigureInternal() {
    MapObject::ConfigureInternal();
    LevelParameter = &AddParameter<StringObjectParameter>(MapData::LevelParameterName, "");
    IndexParameter = &AddParameter<IntObjectParameter>(IndexParameterName, "0", IndexConstraints());
}

}  // namespace Quarro
