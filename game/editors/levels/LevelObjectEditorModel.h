#pragma once

#include "game/editors/objects/ObjectEditorModel.h"
#include "game/level/grid/LevelBuilderModel.h"

namespace Quarro {

class LevelObjectEditorModel : public ObjectEditorModel {
public:
    LevelObjectEditorModel() : ObjectEditorModel(ObjectGridTypeEnum::Square) {}
    void Construct(LevelBuilderModel& level) { SyncOtherObjectsWith(level.Objects()); }
};

}  // namespace Quarro
