#include "game/editors/maps/MapEditorScene.h"

#include "engine/base/Log.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/storage/DraftStorage.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/LevelDataUtils.h"
#include "game/editors/EditorModel.h"
#include "game/editors/EditorNames.h"
#include "game/editors/maps/MapEditor.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/debug/DebugConsole.h"
#include "game/ui/events/ScreenMessageLogModel.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(MapEditorScene);

void MapEditorScene::Construct(SceneToMapModel& map, Model::CrossSceneDataHolder& dataHolder,
                               IReadonlyCatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                               EditorModel& editor, DebugConsole& console, ScreenMessageLogModel& log,
                               DraftStorage& storage) {
    _storage = &storage;
    _map = &map;
    _dataHolder = &dataHolder;
    _catalogs = &catalogs;
    _confirmation = &confirmation;
    _editor = &editor;
    _log = &log;
    map.Exit.Subscribe([this] { GetModel().ChangeScene(GameSceneEnum::ShowRoomScene); })
        .AddTo(UntilDestroyed);
    // Report the scene as loaded only after the map's first frames, which are the slowest.
    constexpr int FramesUntilSmooth = 4;
    (map.MapBuilt | First() | Later(FramesUntilSmooth, TimeKind::Frames))
        .Subscribe([this] { GetModel().SceneLoaded.Set(true); })
        .AddTo(UntilDestroyed);
    RegisterCopyCommands(console);
}

void MapEditorScene::OnStarted() {
    if (!_dataHolder->MapData) {
        Log::Error("CrossSceneDataHolder.MapData cannot be null. Unable to edit empty map.");
        return ReturnHome();
    }
    _map->MapFailed.Subscribe([this] { ReturnHome(); }).AddTo(UntilDestroyed);
    // Load the map only once. If `Production` changed later, loading again would discard the player's work.
    (_catalogs->Production() | WhereNotNull() | First())
        .Subscribe([this] { _map->LoadMap.Execute(_dataHolder); })
        .AddTo(UntilDestroyed);
}

void MapEditorScene::ReturnHome() {
    GetModel().SceneLoaded.Set(true);
    GetModel().ChangeScene(GameSceneEnum::ShowRoomScene);
}

void MapEditorScene::RegisterCopyCommands(DebugConsole& console) {
    if (!_dataHolder->Catalog || _dataHolder->Catalog != _catalogs->Production().Value()) return;
    auto registerCommand = [&](const char* name, const char* questionKey, bool withLevels) {
        console
            .Register(name,
                      [this, questionKey, withLevels] {
                          _copyTask.Clear();
                          _copyTask.Run(CopyToLocal(questionKey, withLevels), "copying the map");
                      })
            .AddTo(UntilDestroyed);
    };
    registerCommand("Copy map (Production -> Local)", "editor.copy.map", false);
    registerCommand("Copy map + levels (Production -> Local)", "editor.copy.all", true);
}

Task<> MapEditorScene::CopyToLocal(std::string questionKey, bool withLevels) {
    ConfirmationSettings overwriteQuestion = ConfirmationSettings::OkCancel(EditorText(questionKey), false);
    ConfirmationSettings leaveQuestion = ConfirmationSettings::OkCancel(EditorText("editor.leave"), false);
    bool isSure = co_await _confirmation->Ask(overwriteQuestion);
    if (isSure && _editor->IsChanged.Value()) isSure = co_await _confirmation->Ask(leaveQuestion);
    std::shared_ptr<ILevelCatalog> production = _catalogs->Production().Value();
    std::shared_ptr<ILevelCatalog> local = _catalogs->Local().Value();
    if (!isSure || !production || !local) co_return;

    std::string stageId = _dataHolder->MapData->Stage()->ResourceId;
    ILevelCatalog::MapPointer map = co_await production->LoadMapAsync(stageId, true);
    if (map) map = co_await local->SaveMapAsync(map);
    // Delete the draft, which was based on the map that the copy has replaced.
    if (map) _storage->DeleteAsync(MapEditor::DraftSlot(*map->Stage()));
    if (!map) {
        _log->Log.Execute(EditorText("editor.copy.failed"));
        co_return;
    }
    std::vector<LevelMeta> levels;
    if (withLevels) levels = co_await production->GetListAsync(stageId);
    for (const LevelMeta& level : levels) {
        ILevelCatalog::LevelPointer data = co_await production->LoadAsync(level.Id, true);
        if (data) {
            auto copy = std::make_shared<LevelData>(*data);
            RenewObjectIds(*copy);
            data = co_await local->SaveAsync(copy);
        }
        if (!data) _log->Log.Execute(EditorText("editor.copy.levelfailed", level.EscapedLabel()));
    }
    _dataHolder->Catalog = local;
    _dataHolder->MapData = map;
    GetModel().ChangeScene(GameSceneEnum::MapEditorScene);
}

}  // namespace Quarro::Scenes
