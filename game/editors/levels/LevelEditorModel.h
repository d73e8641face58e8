#pragma once

#include "game/app/values/TileTypeEnum.h"
#include "game/content/records/LevelData.h"
#include "game/editors/EditorModel.h"
#include "game/level/grid/LevelBuilderModel.h"

namespace Quarro {

// How many cells to add at a level's corners; negative values shrink it.
struct LevelGrowth {
    Vector2Int BottomLeft;
    Vector2Int TopRight;
};

class LevelEditorModel : public EditorModel {
public:
    // The tile to paint, by tapping or dragging.
    Property<TileTypeEnum> Tile{TileTypeEnum::Empty};
    Command<Vector2Int> Paint;
    // Restores what a cell had before.
    Command<ChangeTileCommand> PutBack;
    Property<LevelMeta> Meta{LevelMeta::Empty()};
    // A level with unsaved changes: opening it leaves `IsChanged` set.
    std::shared_ptr<const LevelData> Unsaved;
    Command<> Play;
    Command<LevelGrowth> Resize;
};

}  // namespace Quarro
