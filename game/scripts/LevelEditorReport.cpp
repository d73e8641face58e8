#include "game/scripts/LevelEditorReport.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/data/Describe.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/items/WorldItem.h"
#include "game/editors/catalog/CatalogEditorModel.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelObjectEditorModel.h"
#include "game/level/SceneToLevelModel.h"

#include <algorithm>
#include <iterator>

namespace Quarro {

REGISTER_COMPONENT(LevelEditorReport);

// Returns everything that matters in play, as sorted lines: no ids, and nothing that is purely visual.
static std::vector<std::string> DescribeLevel(LevelBuilderModel& builder) {
    std::shared_ptr<const LevelData> level;
    // `Dump` answers at once, so `level` is set before the next line uses it.
    const Subscription subscription = builder.Dump.Execute().Subscribe(
        [&level](const std::shared_ptr<const LevelData>& dump) { level = dump; });
    const Vector2Int size = level->Size();
    std::vector<std::string> lines{Format("{0}x{1}", size.X, size.Y)};
    for (std::size_t i = 0; i < level->Static.Tiles.size(); ++i) {
        const Vector2Int cell = Utils::CellUtils::IndexToCell(size, static_cast<int>(i));
        lines.push_back(Format("{0},{1} {2}", cell.X, cell.Y, level->Static.Tiles[i].Type));
    }
    for (BasicObjectData object : level->Static.Objects) {
        if (level->World()->GetDecor(object.ItemId)) continue;
        object.Id.clear();
        object.SkinId = 0;
        lines.push_back(ToJson(object).ToText());
    }
    std::ranges::sort(lines);
    return lines;
}

// Also logs the differences.
static bool IsSame(const std::vector<std::string>& rememberedLevel,
                   const std::vector<std::string>& currentLevel) {
    std::vector<std::string> differences;
    std::ranges::set_symmetric_difference(rememberedLevel, currentLevel, std::back_inserter(differences));
    for (const std::string& line : differences) Log::Warning("Only one of the levels has " + line);
    return differences.empty();
}

void LevelEditorReport::Construct(LevelEditorModel& editor, LevelObjectEditorModel& objectEditor,
                                  LevelBuilderModel& level, SceneToLevelModel& sceneToLevel,
                                  CatalogEditorModel& catalog) {
    GetWorld()
        .System<StateReport>()
        .Add([&editor, &objectEditor, &level, &catalog] {
            const Vector2Int size = editor.Meta.Value().Size;
            std::string text = Format("editing {0} {1}x{2}\nplaced {3}", editor.State.Value(), size.X, size.Y,
                                      level.Objects().Count());
            if (!editor.IsChanged.Value()) text += "\nsaved";
            if (catalog.UiState.Value() == CatalogEditorModel::StateEnum::Catalog)
                text += Format("\nlisted {0}", catalog.Levels.Count());
            if (const ConfigurableSceneObject* object = objectEditor.CurrentObject.Value().Get())
                text += Format("\nin hand {0} at {1} {2} look {3}", object->Placeable().ItemId(),
                               object->GridPosition.Value().X, object->GridPosition.Value().Y,
                               object->Transformations.Value().SkinId + 1);
            return text;
        })
        .AddTo(UntilDestroyed);
    GetWorld()
        .System<ScriptRequests>()
        .Add("edit",
             [&sceneToLevel, &catalog, &editor](std::string_view name) {
                 auto original = Assets::Current().TryLoad<LevelData>("levels/" + std::string(name));
                 if (!original) return false;
                 auto level = std::make_shared<LevelData>(*original);
                 level->Validate(catalog.ActiveCatalog.Value().get());
                 catalog.UiState.Set(CatalogEditorModel::StateEnum::None);
                 editor.State.Set(EditorStateEnum::Inactive);
                 sceneToLevel.LoadFromData.Execute(level);
                 return true;
             })
        .AddTo(UntilDestroyed);
    GetWorld()
        .System<ScriptRequests>()
        .Add("remember",
             [this, &level](std::string_view) {
                 _rememberedLevel = DescribeLevel(level);
                 return true;
             })
        .AddTo(UntilDestroyed);
    GetWorld()
        .System<ScriptRequests>()
        .Add("same",
             [this, &level](std::string_view) { return IsSame(_rememberedLevel, DescribeLevel(level)); })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
