/*
 * Connects the home screen's menu model to the rest of the game. `Construct` subscribes to the
 * menu's commands, and each of them leads to a scene change, a window or a question to the player.
 * The chosen stage and the catalogs are kept in step with the data holder and the catalog
 * provider, which is how the next scene learns about them. Work that has to wait runs in
 * coroutines held by `UntilDestroyed`, or by `_pendingQuestion` for the confirmations.
 */
#include "game/home/MainMenuScene.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/ExportUtils.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"
#include "game/home/MainMenuSceneModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/progress/StageSelectionManager.h"
#include "game/services/localization/TranslationManager.h"
#include "game/story/cutscenes/CutsceneLoader.h"
#include "game/story/requests/ICutsceneManager.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/debug/DebugConsole.h"
#include "game/ui/events/ScreenMessageLogModel.h"
#include "game/ui/settings/SettingsWindow.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro::Scenes {

using Corvane::SDK::Localization::TranslationManager;

REGISTER_COMPONENT(MainMenuScene);

void MainMenuScene::Describe(Description<MainMenuScene>& fields) {
    fields.Require("CutsceneLoader", &MainMenuScene::_cutsceneLoader);
}

void MainMenuScene::Construct(MainMenuSceneModel& menu, Model::CrossSceneDataHolder& dataHolder,
                              ICatalogProvider& catalogs, ConfirmationDialogModel& confirmation,
                              StageSelectionModel& stages, Device& device, ICutsceneManager& cutscenes,
                              ProgressModel& progress, DebugConsole& console, ScreenMessageLogModel& messages,
                              UIManagerModel& windows) {
    // Kept as members because the handlers and coroutines below use them long after this method
    // has returned.
    _menu = &menu;
    _messages = &messages;
    _dataHolder = &dataHolder;
    _catalogs = &catalogs;
    _confirmation = &confirmation;
    _device = &device;
    BindCatalogs();
    // The menu takes over the stored stage before the subscription below starts to write back. The
    // other way round, the menu's empty initial value could replace the stored stage.
    menu.CurrentStage.Set(dataHolder.Stage);
    menu.CurrentStage
        .Subscribe([this](const std::shared_ptr<const StageItem>& stage) { _dataHolder->Stage = stage; })
        .AddTo(UntilDestroyed);
    menu.PlayProductionMap
        .Subscribe([this, &stages] { UntilDestroyed.Run(Play(FindStageToPlay(stages)), "going to the map"); })
        .AddTo(UntilDestroyed);
    (stages.SelectedStage | Skip(1) | WhereNotNull())
        .Subscribe([this](const std::shared_ptr<const StageItem>& stage) {
            // The stream above skips its first value, which is the selection that already exists
            // when the scene starts. Otherwise the player would be sent to a map without having
            // chosen anything.
            UntilDestroyed.Run(Play(stage), "going to a stage");
        })
        .AddTo(UntilDestroyed);
    menu.ShowCollections
        .Subscribe([this] {
            // Tells the next scene where the player came from, so it has to be set before the
            // scene changes.
            _dataHolder->PreviousScene = GameSceneEnum::ShowRoomScene;
            GetModel().ChangeScene(GameSceneEnum::CollectionsScene);
        })
        .AddTo(UntilDestroyed);
    menu.OpenSettingsEditor
        .Subscribe([this, &windows] { UntilDestroyed.Run(OpenSettings(&windows), "opening the settings"); })
        .AddTo(UntilDestroyed);
    menu.Quit
        .Subscribe([this] {
            // Drops a question that is still open, so that repeated requests don't stack up.
            // Deleting the progress uses the same member, so these two questions replace each
            // other as well.
            _pendingQuestion.Clear();
            _pendingQuestion.Run(QuitIfConfirmed(), "asking whether to quit");
        })
        .AddTo(UntilDestroyed);
    (GetModel().Initialized | Where([](bool isInitialized) { return isInitialized; }) | First())
        .Subscribe([this] { UntilDestroyed.Run(ShowMenu(), "showing the menu"); })
        .AddTo(UntilDestroyed);
    RegisterDebugActions(progress, console);
    // Comes last, because it may report the scene as loaded immediately, and the subscriptions
    // above should be in place by then.
    PlayCutscene(cutscenes);
}

// Values flow both ways: from the provider to the menu, and from the menu's dropdowns back to the
// provider. Null is filtered out on the way back, so a catalog that isn't known yet doesn't get
// written to the provider.
void MainMenuScene::BindCatalogs() {
    Subscribe(_catalogs->Production(), _menu->ProductionCatalog).AddTo(UntilDestroyed);
    Subscribe(_catalogs->Tutorial(), _menu->TutorialCatalog).AddTo(UntilDestroyed);
    (_menu->ProductionCatalog | WhereNotNull())
        .Subscribe(
            [this](const std::shared_ptr<ILevelCatalog>& catalog) { _catalogs->SetProduction(catalog); })
        .AddTo(UntilDestroyed);
    (_menu->TutorialCatalog | WhereNotNull())
        .Subscribe([this](const std::shared_ptr<ILevelCatalog>& catalog) {
            // The provider's own value also arrives here through the menu. Stopping it avoids a
            // warning about a switch that didn't happen, and a needless write.
            if (catalog == _catalogs->Tutorial().Value()) return;
            Log::Warning("Switching tutorial catalog to " + catalog->Label());
            _catalogs->SetTutorial(catalog);
        })
        .AddTo(UntilDestroyed);
}

void MainMenuScene::PlayCutscene(ICutsceneManager& cutscenes) {
    const auto& stage = _dataHolder->Stage;
    // Without a stage or a cutscene there is nothing to wait for. Otherwise the first state
    // greater than `Loading` ends the wait, so the order of the values in
    // `CutsceneLoadingStateEnum` matters: states that mean loading is over must come after
    // `Loading`.
    if (!stage || !cutscenes.TryPlay(ShowroomCutsceneRequest(stage->ResourceId), _cutsceneLoader.Get())) {
        GetModel().SceneLoaded.Set(true);
        return;
    }
    (_cutsceneLoader->State |
     Where([](CutsceneLoadingStateEnum state) { return state > CutsceneLoadingStateEnum::Loading; }) |
     First())
        .Subscribe([this] { GetModel().SceneLoaded.Set(true); })
        .AddTo(UntilDestroyed);
}

void MainMenuScene::RegisterDebugActions(ProgressModel& progress, DebugConsole& console) {
    console
        .Register("Delete all progress data",
                  [this, &progress] {
                      // Shares `_pendingQuestion` with the quit question, so asking this one
                      // withdraws that one.
                      _pendingQuestion.Clear();
                      _pendingQuestion.Run(DeleteProgressIfConfirmed(progress),
                                           "asking whether to delete all progress");
                  })
        .AddTo(UntilDestroyed);
    console
        .Register("Share local catalog",
                  [this] {
                      UntilDestroyed.Run(ExportUtils::ShareCatalog(*_device, _catalogs->Local().Value()),
                                         "sharing the player's own levels");
                  })
        .AddTo(UntilDestroyed);
}

Task<> MainMenuScene::DeleteProgressIfConfirmed(ProgressModel& progress) {
    ConfirmationSettings question =
        ConfirmationSettings::OkCancel(TranslationManager::GetTranslation("editor.copy.progress"), false);
    // Any answer but a confirmation ends here, with the progress and the scene unchanged.
    if (!co_await _confirmation->Ask(question)) co_return;
    progress.Delete();
    // Goes through the loading scene after the deletion instead of carrying on with a home screen
    // that was built from the old progress.
    GetModel().ChangeScene(GameSceneEnum::LoadingScene);
}

Task<> MainMenuScene::ShowMenu() {
    // Let the player look at the scene first.
    constexpr double MenuDelaySeconds = 1.5;
    co_await Delay(MenuDelaySeconds, TimeKind::Real);
    // `MainMenuWindow` waits for this value before it opens.
    _menu->UiVisible.Set(true);
}

std::shared_ptr<const StageItem> MainMenuScene::FindStageToPlay(const StageSelectionModel& stages) const {
    auto isOpen = [&stages](const std::shared_ptr<const StageItem>& stage) {
        return stages.UnlockedState.at(stage->ResourceId).Value();
    };
    if (isOpen(_dataHolder->Stage)) return _dataHolder->Stage;
    std::shared_ptr<const StageItem> furthestOpen;
    // Relies on the database listing the stages in the order of play, as each open stage replaces
    // the one found before. If stages 1 to 3 are open and the current one is 5, the result is
    // stage 3. It is null if no stage is open.
    for (const auto& stage : StagesDatabase::Instance()->All()) {
        if (isOpen(stage)) furthestOpen = stage;
    }
    return furthestOpen;
}

// Loads the stage's map into the data holder and changes the scene only if that worked. `stage` is
// taken by value, so the coroutine keeps it alive while it waits.
Task<> MainMenuScene::Play(std::shared_ptr<const StageItem> stage) {
    // A copy of the pointer, so the catalog stays the same during loading even if the player picks
    // a different one meanwhile.
    std::shared_ptr<ILevelCatalog> catalog = _menu->ProductionCatalog.Value();
    const bool hasMap = co_await _dataHolder->LoadStageMap(catalog, stage);
    // The player stays on the home screen and gets a message. `PreviousScene` is set further down,
    // so a failed attempt leaves it alone.
    if (!hasMap) {
        _messages->Log.Execute(TranslationManager::GetTranslation("map.stage.broken"));
        co_return;
    }
    _dataHolder->PreviousScene = GameSceneEnum::ShowRoomScene;
    GetModel().ChangeScene(GameSceneEnum::MapScene);
}

Task<> MainMenuScene::QuitIfConfirmed() {
    ConfirmationSettings question =
        ConfirmationSettings::YesNo(TranslationManager::GetTranslation("windows.common.quitquestion"), false);
    // This only signals the wish to quit. A refusal simply ends the coroutine.
    if (co_await _confirmation->Ask(question)) _device->QuitRequested.Next();
}

Task<> MainMenuScene::OpenSettings(UIManagerModel* windows) {
    Held<CanvasModel> window = co_await windows->ResolveWindow<SettingsWindow>();
    // If the window can't be resolved, the command has no effect.
    if (window) window->OpenCommand.Execute(true);
}

}  // namespace Quarro::Scenes
