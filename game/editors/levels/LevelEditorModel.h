#pragma once

#include "game/app/values/TileTypeEnum.h"
#include "game/content/records/LevelData.h"
#include "game/editors/EditorModel.h"
#include "game/level/grid/LevelBuilderModel.h"

namespace Quarro {

// How many columns (X) and rows (Y) to add on each side of a level. Negative numbers remove them.
struct LevelGrowth {
    // X: on the left. Y: at the bottom.
    Vector2Int BottomLeft;
    // X: on the right. Y: at the top.
    Vector2Int TopRight;
};

class LevelEditorModel : public EditorModel {
public:
    // The type of tile that the player paints with.
    Property<TileTypeEnum> Tile{TileTypeEnum::Empty};
    Command<Vector2Int> Paint;
    // Undoes `Paint` in one cell. The argument is the cell with its previous tile.
    Command<ChangeTileCommand> RestoreTile;
    Property<LevelMeta> Meta{LevelMeta::Empty()};
    // Before opening a level that has unsaved changes, store its pointer here: `LevelEditor` then marks the
    // level as changed.
    std::shared_ptr<const LevelData> UnsavedLevel;
    Command<> Play;
    Command<LevelGrowth> Resize;
};

}  // namespace Quarro
