#include "game/editors/maps/DebugMapTile.h"

#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextRenderer.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/editors/EditorNames.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapRuinObject.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(DebugMapTile);

void DebugMapTile::Describe(Description<DebugMapTile>& fields) {
    fields.Require("Frame", &DebugMapTile::_frame)
        .Require("StateText", &DebugMapTile::_stateText)
        .Require("InteractiveText", &DebugMapTile::_interactiveText);
}

void DebugMapTile::Configure(const CMapTile& tile, const std::vector<LevelMeta>& levels) {
    Object().SetPosition(Utils::CellUtils::IsometricSpaceToWorld(tile.Cell.Value()));
    (tile.Objects.CountChanged() | StartWith(0))
        .Subscribe([this, &tile, &levels] { ShowObjects(tile, levels); })
        .AddTo(UntilDisabled);
}

void DebugMapTile::ShowObjects(const CMapTile& tile, const std::vector<LevelMeta>& levels) {
    Vector2Int cell = tile.Cell.Value();
    _stateText->Text = EditorText("editor.debug.objects", tile.Objects.Count(), cell.X, cell.Y);
    _interactiveText->Text.clear();
    for (const Ref<MapObject>& object : tile.Objects) {
        if (auto* level = dynamic_cast<const MapLevelObject*>(object.Get()))
            return ShowLevel(level->LevelId(), levels);
        if (auto* ruin = dynamic_cast<const MapRuinObject*>(object.Get())) {
            bool isSet = !ruin->RuinId().empty();
            const std::string state = EditorText(isSet ? "editor.debug.set" : "editor.debug.unset");
            return ShowInteractiveText(EditorText("editor.debug.ruin", state), isSet);
        }
    }
}

void DebugMapTile::ShowLevel(const std::string& levelId, const std::vector<LevelMeta>& levels) {
    auto found = std::ranges::find(levels, levelId, &LevelMeta::Id);
    bool isKnown = found != levels.end();
    std::string name = isKnown           ? found->EscapedLabel()
                       : levelId.empty() ? EditorText("editor.debug.unset")
                                         : levelId.substr(0, 8);
    ShowInteractiveText(EditorText("editor.debug.level", name), isKnown);
}

void DebugMapTile::ShowInteractiveText(const std::string& text, bool isValid) {
    _interactiveText->Text = text;
    _interactiveText->Color = isValid ? Color(1, 1, 1, 1) : Color(1, 0.18f, 0.25f, 1);
}

void DebugMapTile::OnFrame() {
    bool isInView = _frame->IsInView();
    _stateText->SetEnabled(isInView);
    _interactiveText->SetEnabled(isInView);
}

}  // namespace Quarro
