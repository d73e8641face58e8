#pragma once

#include "game/app/values/TileTypeEnum.h"
#include "game/content/records/LevelData.h"
#include "game/editors/EditorModel.h"
#include "game/level/grid/LevelBuilderModel.h"

namespace Quarro {

// How many cells a level shall grow at its corners; below 0 it shrinks.
struct LevelGrowth {
    Vector2Int BottomLeft;
    Vector2Int TopRight;
};

class LevelEditorModel : public EditorModel {
public:
    // What fingers paint.
    Property<TileTypeEnum> Tile{TileTypeEnum::Empty};
    Command<Vector2Int> Paint;
    // A cell gets back what it had.
    Command<ChangeTileCommand> PutBack;
    Property<LevelMeta> Meta{LevelMeta::Empty()};
    // The level that no file has as it is: opening it leaves `IsChanged` set.
    std::shared_ptr<const LevelData> Unsaved;
    Command<> Play;
    Command<LevelGrowth> Resize;
};

}  // namespace Quarro
