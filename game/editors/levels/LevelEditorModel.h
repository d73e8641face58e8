#pragma once

#include "game/app/values/TileTypeEnum.h"
#include "game/content/records/LevelData.h"
#include "game/editors/EditorModel.h"
#include "game/level/grid/LevelBuilderModel.h"

namespace Quarro {

// How many columns (X) and rows (Y) to add to a level: on the left and at the bottom, and on the right and at
// the top. Negative values remove them.
struct LevelGrowth {
    Vector2Int BottomLeft;
    Vector2Int TopRight;
};

class LevelEditorModel : public EditorModel {
public:
    // The tile to paint, by tapping or dragging.
    Property<TileTypeEnum> Tile{TileTypeEnum::Empty};
    Command<Vector2Int> Paint;
    // Restores a cell's previous tile.
    Command<ChangeTileCommand> RestoreTile;
    Property<LevelMeta> Meta{LevelMeta::Empty()};
    // A level with unsaved changes: opening it leaves `IsChanged` set.
    std::shared_ptr<const LevelData> Unsaved;
    Command<> Play;
    Command<LevelGrowth> Resize;
};

}  // namespace Quarro
