/*
 * Adds a level id and an index to a map object, and switches between its views for an unfinished
 * and a finished level. Both parameters are null until `ConfigureInternal` has run, so `LevelId`
 * and `ShownNumber` may only be called after it.
 */
#include "game/map/objects/MapLevelObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/MapData.h"

namespace Quarro {

REGISTER_COMPONENT(MapLevelObject);

void MapLevelObject::Describe(Description<MapLevelObject>& fields) {
    fields.Include<MapObject>()
        .Add("UnfinishedView", &MapLevelObject::UnfinishedView)
        .Add("FinishedView", &MapLevelObject::FinishedView);
}

void MapLevelObject::ShowCompleted(bool isCompleted) {
    if (UnfinishedView) UnfinishedView->SetActive(!isCompleted);
    if (FinishedView) FinishedView->SetActive(isCompleted);
}

void MapLevelObject::ConfigureInternal() {
    MapObject::ConfigureInternal();
    LevelParameter = &AddParameter<StringObjectParameter>(MapData::LevelParameterName, "");
    // The default of 0 means that no index is set, and makes `ShownNumber` fall back to `Number`.
    IndexParameter = &AddParameter<IntObjectParameter>(IndexParameterName, "0", IndexConstraints());
}

}  // namespace Quarro
