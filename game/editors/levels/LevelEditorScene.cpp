#include "game/editors/levels/LevelEditorScene.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/storage/DraftStorage.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"
#include "game/content/records/LevelDataUtils.h"
#include "game/editors/EditorNames.h"
#include "game/editors/levels/LevelEditor.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelFaults.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/debug/DebugConsole.h"
#include "game/ui/events/ScreenMessageLogModel.h"

#include <algorithm>

namespace Quarro::Scenes {

REGISTER_COMPONENT(LevelEditorScene);

using StateEnum = CatalogEditorModel::StateEnum;

void LevelEditorScene::Construct(CatalogEditorModel& catalogEditorModel, SceneToLevelModel& sceneToLevel,
                                 ICatalogEditor& catalogEditor, Model::CrossSceneDataHolder& dataHolder,
                                 IReadonlyCatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                                 ScreenMessageLogModel& log, DebugConsole& console, LevelEditorModel& editor,
                                 LevelBuilderModel& builder, DraftStorage& storage) {
    _builder = &builder;
    _storage = &storage;
    _editor = &editor;
    _catalogEditorModel = &catalogEditorModel;
    _sceneToLevel = &sceneToLevel;
    _catalogEditor = &catalogEditor;
    _dataHolder = &dataHolder;
    _catalogs = &catalogs;
    _confirmation = &confirmation;
    _log = &log;
    _console = &console;
}

void LevelEditorScene::OnStarted() {
    GetModel().SceneLoaded.Set(true);
    Bind();
    UntilDestroyed.Run(Begin(), "opening the level editor");
}

void LevelEditorScene::Bind() {
    _sceneToLevel->Exit
        .Subscribe([this] {
            // If a draft was opened instead of the catalog that the player chose, open that catalog now.
            const CatalogPointer chosenCatalog =
                std::exchange(_dataHolder->LevelEditor.CatalogAfterDraft, nullptr);
            if (chosenCatalog) _catalogEditorModel->ActiveCatalog.Set(chosenCatalog);
            Initial();
        })
        .AddTo(UntilDestroyed);
    _sceneToLevel->PlayTemp
        .Subscribe([this](const LevelPointer& level) {
            _dataHolder->LevelEditor.Brush = _editor->Tile.Value();
            _dataHolder->LevelEditor.IsChanged = _editor->IsChanged.Value();
            Play(level->Meta.Catalog.lock(), level);
        })
        .AddTo(UntilDestroyed);
    _sceneToLevel->Save
        .Subscribe([this](const LevelPointer& level) {
            _saveTask.Clear();
            _saveTask.Run(Save(level), "saving a level");
        })
        .AddTo(UntilDestroyed);
    _catalogEditorModel->Create
        .Subscribe([this](const LevelMeta& level) {
            _catalogEditorModel->UiState.Set(StateEnum::None);
            _sceneToLevel->Create.Execute(level);
        })
        .AddTo(UntilDestroyed);
    _catalogEditorModel->ShowLevelCreationMenu
        .Subscribe([this] { _catalogEditorModel->UiState.Set(StateEnum::Creation); })
        .AddTo(UntilDestroyed);
    _catalogEditorModel->Exit.Subscribe([this] { GetModel().ChangeScene(GameSceneEnum::ShowRoomScene); })
        .AddTo(UntilDestroyed);
    (_catalogEditorModel->UiState | Where([](StateEnum state) { return state == StateEnum::Catalog; }))
        .Subscribe([this] {
            _selectTask.Clear();
            _selectTask.Run(SelectLevel(), "choosing a level");
        })
        .AddTo(UntilDestroyed);
    _console
        ->Register("Copy current level (* -> Local)",
                   [this] {
                       _copyTask.Clear();
                       _copyTask.Run(CopyToLocal(), "copying a level");
                   })
        .AddTo(UntilDestroyed);
}

Task<> LevelEditorScene::Begin() {
    const bool isBackFromTest = _dataHolder->LevelData && _dataHolder->LevelData->TempDump;
    const CatalogPointer local = _catalogs->Local().Value();
    std::optional<LevelData> draft;
    if (!isBackFromTest && local)
        draft = co_await _storage->ReadAsync<std::optional<LevelData>>(LevelEditor::DraftSlot);
    if (!draft) co_return Initial();
    auto level = std::make_shared<LevelData>(std::move(*draft));
    level->Validate(local.get());
    const std::vector<LevelMeta> levels = co_await local->GetListAsync();
    const auto savedMeta = std::ranges::find(levels, level->Id(), &LevelMeta::Id);
    level->Meta.IsNew = savedMeta == levels.end();
    // If the game ended right after the level was saved under a new name, the draft still has the old one.
    if (!level->Meta.IsNew) level->Meta.Label = savedMeta->Label;
    _editor->UnsavedLevel = level;
    // The tiles in a draft are the complete ground, without the holes that objects clear for themselves.
    level->Static.TilesWithoutHoles = level->Static.Tiles;
    if (_dataHolder->Catalog != local) {
        _dataHolder->LevelEditor.CatalogAfterDraft = _dataHolder->Catalog;
    } else if (auto stage = StagesDatabase::Instance()->FindByWorld(*level->World())) {
        // Switch to the level's stage. Since the draft was made, the player may have chosen a different stage
        // on the home screen, and that stage's list doesn't have this level.
        _dataHolder->Stage = stage;
        _catalogEditorModel->ActiveStage.Set(stage);
    }
    LoadFromCatalog(local, level);
}

void LevelEditorScene::Initial() {
    const LevelPointer testedLevel = _dataHolder->LevelData;
    if (!testedLevel || !testedLevel->TempDump) return _catalogEditorModel->UiState.Set(StateEnum::Catalog);
    auto level = std::make_shared<LevelData>(*testedLevel);
    level->EditorMode = false;
    // The test run is over: clear `TempDump`, so that the next call of `Initial` shows the list of levels.
    auto keptLevel = std::make_shared<LevelData>(*level);
    keptLevel->TempDump = false;
    _dataHolder->LevelData = keptLevel;
    _editor->Tile.Set(_dataHolder->LevelEditor.Brush);
    if (_dataHolder->LevelEditor.IsChanged) _editor->UnsavedLevel = level;
    _sceneToLevel->LoadFromData.Execute(level);
}

Task<> LevelEditorScene::SelectLevel() {
    const CatalogSelectionData choice = co_await _catalogEditor->SelectLevel();
    if (choice.Type == CatalogEditorSelectionEnum::None) co_return;
    _catalogEditorModel->UiState.Set(StateEnum::None);
    const bool shouldPlay = choice.Type == CatalogEditorSelectionEnum::Play;
    if (!choice.Data || (shouldPlay && !HasGateway<StartItem>(*choice.Data))) {
        _log->Log.Execute(EditorText(choice.Data ? LevelFaults::NoStartKey : "editor.levels.unopened"));
        _catalogEditorModel->UiState.Set(StateEnum::Catalog);
        co_return;
    }
    const CatalogPointer catalog = _catalogEditorModel->ActiveCatalog.Value();
    if (shouldPlay) {
        Play(catalog, choice.Data);
    } else {
        LoadFromCatalog(catalog, choice.Data);
    }
}

Task<> LevelEditorScene::Save(LevelPointer level) {
    const LevelPointer savedLevel = co_await _catalogEditor->Save(level);
    if (!savedLevel) co_return;
    // A draft that can't be read now might be readable at the next start. The editor would then open that
    // older work instead of the saved level. So delete the draft, which only moves its file aside.
    if (!_storage->CanSave(LevelEditor::DraftSlot)) _storage->DeleteAsync(LevelEditor::DraftSlot);
    // Continue with the level as the catalog has saved it.
    _sceneToLevel->LoadFromData.Execute(savedLevel);
}

void LevelEditorScene::LoadFromCatalog(const CatalogPointer& catalog, const LevelPointer& level) {
    _catalogEditorModel->UiState.Set(StateEnum::None);
    _dataHolder->Catalog = catalog;
    _dataHolder->LevelData = level;
    _catalogEditorModel->ActiveCatalog.Set(catalog);
    _sceneToLevel->LoadFromData.Execute(level);
}

void LevelEditorScene::Play(const CatalogPointer& catalog, const LevelPointer& level) {
    auto playedLevel = std::make_shared<LevelData>(*level);
    playedLevel->EditorMode = true;
    _dataHolder->Catalog = catalog;
    _dataHolder->LevelData = playedLevel;
    _dataHolder->PreviousScene = GameSceneEnum::LevelEditorScene;
    GetModel().ChangeScene(GameSceneEnum::LevelScene);
}

Task<bool> LevelEditorScene::IsOutdated(LevelPointer level) const {
    if (!_editor->IsChanged.Value()) co_return false;
    const DumpSettings sameSize;
    const LevelPointer currentLevel = co_await Last(_builder->Dump.Execute(sameSize));
    co_return ToJson(currentLevel->Static) != ToJson(level->Static);
}

Task<> LevelEditorScene::CopyToLocal() {
    const LevelPointer level = _dataHolder->LevelData;
    const CatalogPointer local = _catalogs->Local().Value();
    if (!level || !local) {
        _log->Log.Execute(EditorText("editor.copy.nothing"));
        co_return;
    }
    if (_dataHolder->Catalog == local) {
        _log->Log.Execute(EditorText("editor.copy.islocal"));
        co_return;
    }
    const LevelPointer existingLevel = co_await local->LoadAsync(level->Id(), false);
    if (existingLevel || local->IsUnreadable(level->Id())) {
        const std::string name = (existingLevel ? existingLevel : level)->Meta.EscapedLabel();
        const ConfirmationSettings question =
            ConfirmationSettings::OkCancel(EditorText("editor.copy.level", name), false);
        if (!co_await _confirmation->Ask(question)) co_return;
    }
    const bool isOutdated = co_await IsOutdated(level);
    if (isOutdated) {
        const ConfirmationSettings question =
            ConfirmationSettings::OkCancel(EditorText("editor.copy.unsaved"), false);
        if (!co_await _confirmation->Ask(question)) co_return;
    }
    auto levelWithNewIds = std::make_shared<LevelData>(*level);
    RenewObjectIds(*levelWithNewIds);
    const LevelPointer copy = co_await local->SaveAsync(levelWithNewIds);
    if (!copy) {
        _log->Log.Execute(EditorText("editor.copy.failed"));
        co_return;
    }
    LoadFromCatalog(local, copy);
    _log->Log.Execute(EditorText("editor.copy.done", copy->Meta.EscapedLabel()));
}

}  // namespace Quarro::Scenes
