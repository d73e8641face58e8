/*
 * Labels one cell of a `LevelGrid` and keeps the text up to date until the grid reports the cell
 * as pooled, when the label returns to its own pool.
 */
#include "game/editors/levels/DebugTile.h"

#include "engine/flow/Operators.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextRenderer.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/editors/EditorNames.h"

namespace Quarro {

REGISTER_COMPONENT(DebugTile);

void DebugTile::Describe(Description<DebugTile>& fields) {
    fields.Require("Frame", &DebugTile::_frame).Require("Text", &DebugTile::_text);
}

std::string DebugTile::StateToText(const TileState& state) {
    return EditorText("editor.debug.cell", ReadableName(EnumText(state.Stage)), state.Cell.X, state.Cell.Y);
}

// The subscription ends when the tile is disabled, so a tile that is reused doesn't hear of its
// former cell.
void DebugTile::Configure(Vector2Int cellToWatch, const LevelGrid& grid) {
    Object().SetPosition(Utils::CellUtils::SquareSpaceToWorld(cellToWatch));
    // The cell must already be in the grid, as the result is dereferenced.
    _text->Text = StateToText(*grid.Find(cellToWatch));
    (grid.Replaced() | Where([cellToWatch](const auto& change) { return change.Key == cellToWatch; }))
        .Subscribe([this](const auto& change) {
            _text->Text = StateToText(change.New);
            if (change.New.Stage == TileStageEnum::Pooled) ReturnToPool();
        })
        .AddTo(UntilDisabled);
}

void DebugTile::OnFrame() { _text->SetEnabled(_frame->IsInView()); }

}  // namespace Quarro
