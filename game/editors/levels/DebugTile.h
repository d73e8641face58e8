#pragma once

#include "engine/scene/ComponentType.h"
#include "game/app/pool/IPooled.h"
#include "game/level/grid/LevelGrid.h"

namespace Engine {
class SpriteRenderer;
class TextRenderer;
}  // namespace Engine

namespace Quarro {

// A label that shows the `TileStageEnum` and the coordinates of a cell.
class DebugTile : public ComponentOf<DebugTile>, public IPooled {
public:
    static void Describe(Description<DebugTile>& fields);
    static std::string StateToText(const TileState& state);

    // `grid` must live until this tile is back in its pool.
    void Configure(Vector2Int cellToWatch, const LevelGrid& grid);

    void OnFrame() override;

private:
    Ref<SpriteRenderer> _frame;
    // Only laid out and drawn while `_frame` is in view: there may be a thousand labels.
    Ref<TextRenderer> _text;
};

}  // namespace Quarro
