#include "game/editors/catalog/CatalogEditor.h"

#include "engine/base/Guid.h"
#include "engine/base/Log.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/BuiltInLevelCatalogVariant.h"
#include "game/content/catalogs/LevelMetaComparers.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/LevelDataUtils.h"
#include "game/editors/EditorNames.h"
#include "game/editors/SaveWork.h"
#include "game/editors/catalog/LevelSaveModel.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/events/ScreenMessageLogModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CatalogEditor);

void CatalogEditor::Construct(CatalogEditorModel& model, ConfirmationDialogModel& confirmationDialog,
                              LevelSaveModel& saveDialog, ScreenMessageLogModel& log,
                              Scenes::Model::CrossSceneDataHolder& dataHolder, DraftStorage& storage) {
    _model = &model;
    _confirmationDialog = &confirmationDialog;
    _saveDialog = &saveDialog;
    _log = &log;
    _storage = &storage;
    model.ActiveStage.Set(dataHolder.Stage);
    model.ActiveCatalog.Set(dataHolder.Catalog);
    model.Delete
        .Subscribe([this](const LevelMeta& level) {
            UntilDestroyed.Run(ConfirmAndDelete(level), "deleting a level");
        })
        .AddTo(UntilDestroyed);
}

Task<> CatalogEditor::UpdateLevelsList() {
    const std::shared_ptr<ILevelCatalog> catalog = _model->ActiveCatalog.Value();
    const std::shared_ptr<const StageItem> stage = _model->ActiveStage.Value();
    if (!catalog || !stage) co_return;
    auto* variant = dynamic_cast<BuiltInLevelCatalogVariant*>(catalog.get());
    std::vector<LevelMeta> levels, overrides;
    try {
        levels = co_await catalog->GetListAsync(stage->ResourceId);
        if (variant) overrides = co_await variant->GetOverridesAsync(stage->ResourceId);
    } catch (...) {
        Log::Exception("listing the levels of " + catalog->Label(), std::current_exception());
        _log->Log.Execute(EditorText("editor.levels.unlisted"));
    }
    std::ranges::stable_sort(levels, LevelMetaTranslationComparer());
    _model->Levels.Clear();
    for (LevelMeta& level : levels) {
        const bool isOriginal =
            !variant || std::ranges::find(overrides, level.Id, &LevelMeta::Id) != overrides.end();
        _model->Levels.Add({std::move(level), isOriginal});
    }
}

Task<CatalogSelectionData> CatalogEditor::SelectLevel() {
    co_await UpdateLevelsList();
    const LevelChoice choice = co_await First(_model->Selected);
    CatalogSelectionData selection;
    selection.Type = choice.Type;
    const std::shared_ptr<ILevelCatalog> catalog = _model->ActiveCatalog.Value();
    if (choice.Type == CatalogEditorSelectionEnum::None || !catalog) co_return selection;
    try {
        selection.Data = co_await catalog->LoadAsync(choice.Meta.Id, true);
    } catch (...) {
        Log::Exception("loading " + choice.Meta.ToString(), std::current_exception());
    }
    co_return selection;
}

Task<ICatalogEditor::LevelPointer> CatalogEditor::Save(LevelPointer level) {
    using enum LevelSaveModel::ResultEnum;
    _saveDialog->OpenCommand.Execute(level->Meta);
    const LevelSaveModel::SaveResult answer = co_await First(_saveDialog->ConfirmCommand);
    const std::shared_ptr<ILevelCatalog> catalog = _model->ActiveCatalog.Value();
    if (answer.Result == Cancel || !catalog) co_return nullptr;

    auto levelToSave = std::make_shared<LevelData>(
        answer.Result == SaveCopy ? level->Copy(Guid::New().ToText(), answer.Label) : *level);
    if (answer.Result == SaveCopy) RenewObjectIds(*levelToSave);
    levelToSave->Validate(catalog.get());
    levelToSave->Meta.Label = answer.Label;
    levelToSave->Meta.Updated = DateTime::UtcNow();
    levelToSave->Meta.IsNew = false;
    _saveDialog->IsSaving.Set(true);
    LevelPointer saved =
        co_await SaveWork<LevelPointer>(catalog, &ILevelCatalog::SaveAsync, levelToSave, *_storage, *_log);
    _saveDialog->IsSaving.Set(false);
    if (saved) Log::Info("Saved level: " + saved->Id());
    co_return saved;
}

Task<bool> CatalogEditor::IsOnMap(const std::string& levelId) const {
    const std::shared_ptr<ILevelCatalog> catalog = _model->ActiveCatalog.Value();
    const std::shared_ptr<const StageItem> stage = _model->ActiveStage.Value();
    if (!catalog || !stage || !HasMap(catalog->Options())) co_return false;
    const ILevelCatalog::MapPointer map = co_await catalog->LoadMapAsync(stage->ResourceId, false);
    if (!map) co_return false;
    co_return std::ranges::count(map->Levels(), levelId) > 0;
}

Task<> CatalogEditor::ConfirmAndDelete(LevelMeta level) {
    const std::shared_ptr<ILevelCatalog> catalog = level.Catalog.lock();
    const bool isOnMap = co_await IsOnMap(level.Id);
    std::vector<LevelMeta> allLevels;
    for (const LevelPresentationData& row : _model->Levels) allLevels.push_back(row.Meta);
    const std::string detail = DistinguishingText(level, allLevels);
    const std::string name = level.EscapedLabel() + (detail.empty() ? "" : " (" + detail + ")");
    std::string text = EditorText("editor.delete", name);
    if (isOnMap) text += "\n" + EditorText("editor.delete.mapped");
    const ConfirmationSettings question = ConfirmationSettings::Ok(text, false);
    const bool isSure = co_await _confirmationDialog->Ask(question);
    if (!isSure || !catalog) co_return;
    if (co_await catalog->DeleteAsync(level.Id)) co_await UpdateLevelsList();
}

}  // namespace Quarro
