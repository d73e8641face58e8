#include "game/editors/levels/LevelEditorReport.h"

#include "engine/base/Format.h"
#include "engine/data/Assets.h"
#include "engine/scene/ScriptRequests.h"
#include "engine/scene/StateReport.h"
#include "game/editors/catalog/CatalogEditorModel.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelObjectEditorModel.h"
#include "game/level/run/SceneToLevelModel.h"

namespace Quarro {

void LevelEditorReport::Construct(World& world, LevelEditorModel& editor, LevelObjectEditorModel& inHand,
                                  LevelBuilderModel& level, SceneToLevelModel& toLevel,
                                  CatalogEditorModel& catalog) {
    world.System<StateReport>()
        .Add([&editor, &inHand, &level, &catalog] {
            const Vector2Int size = editor.Meta.Value().Size;
            std::string text = Format("editing {0} {1}x{2}\nplaced {3}", editor.State.Value(), size.X, size.Y,
                                      level.Objects().Count());
            if (editor.IsChanged.Value()) text += "\nnot saved";
            if (catalog.UiState.Value() == CatalogEditorModel::StateEnum::Catalog)
                text += Format("\nlisted {0}", catalog.Levels.Count());
            if (const ConfigurableSceneObject* object = inHand.CurrentObject.Value().Get())
                text += Format("\nin hand {0} at {1} {2}", object->Placeable().ItemId(),
                               object->GridPosition.Value().X, object->GridPosition.Value().Y);
            return text;
        })
        .AddTo(_disposables);
    world.System<ScriptRequests>()
        .Add("edit",
             [&toLevel, &catalog](std::string_view name) {
                 auto drawn = Assets::Current().TryLoad<LevelData>("levels/" + std::string(name));
                 if (!drawn) return false;
                 auto level = std::make_shared<LevelData>(*drawn);
                 level->Validate(catalog.ActiveCatalog.Value().get());
                 catalog.UiState.Set(CatalogEditorModel::StateEnum::None);
                 toLevel.LoadFromData.Execute(level);
                 return true;
             })
        .AddTo(_disposables);
}

}  // namespace Quarro
