#pragma once

#include "game/content/objects/MapObject.h"
#include "game/editors/objects/ObjectEditorModel.h"
#include "game/map/builder/MapBuilderModel.h"

namespace Quarro {

class MapObjectEditorModel : public ObjectEditorModel {
public:
    MapObjectEditorModel() : ObjectEditorModel(ObjectGridTypeEnum::Isometric) {}
    void Construct(MapBuilderModel& map) { SyncOtherObjectsWith(map.Objects()); }
};

}  // namespace Quarro
