/*
 * Drives the tutorial as a loop of levels and results. `TransferLoadFlow` subscribes to results
 * and plays the first level. Each win then runs `ContinueTutorial`, which saves, loads and plays
 * the next level, until none is left and `CompleteTutorial` ends the loop. All of this lives in
 * `_flowDisposables`, so clearing that stops the tutorial. The dialogs work independently of the
 * levels and share `_triggeredDialogs`, which keeps a dialog from being triggered twice in one
 * scene.
 */
#include "game/meta/TutorialManager.h"

#include "engine/flow/Clocks.h"
#include "game/app/AppModel.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/input/InputModel.h"
#include "game/level/rewards/LevelResultModel.h"
#include "game/services/analytics/AnalyticsEvent.h"
#include "game/story/dialogs/IDialogs.h"
#include "game/story/messenger/IMessenger.h"
#include "game/ui/settings/SettingsManager.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

using Corvane::Analytics::AnalyticsEvent;

void TutorialManager::Construct(TutorialSettingsPromise& settings, IWalletToolsetProvider& wallet,
                                IReadonlyCatalogProvider& catalogs,
                                Scenes::Model::CrossSceneDataHolder& dataHolder, AppModel& app,
                                LevelResultModel& results, ShutterModel& shutters, IDialogs& dialogs,
                                IMessenger& messenger, InputModel& input, InventoryManager& inventory,
                                SettingsManager& settingsManager) {
    _settingsPromise = settings;
    _walletPromise = wallet.GetToolsetAsync();
    _catalogs = &catalogs;
    _dataHolder = &dataHolder;
    _app = &app;
    _results = &results;
    _shutters = &shutters;
    _dialogs = &dialogs;
    _messenger = &messenger;
    _input = &input;
    _inventory = &inventory;
    _settingsManager = &settingsManager;

    app.CurrentSceneEnum.Subscribe([this] { _triggeredDialogs.clear(); }).AddTo(_disposables);
    app.EverySceneLoad(GameSceneEnum::MapScene)
        .Subscribe([this] { _greetingTask.Run(MapSceneLoaded(), "greeting the player on the map"); })
        .AddTo(_disposables);
    // Cancels a greeting that is still waiting out its delay, so that it can't appear over the
    // next scene.
    app.OnBeforeSceneChange.Subscribe([this] { _greetingTask.Clear(); }).AddTo(_disposables);
    _showDialog.Subscribe([this](DialogIdEnum dialog) { ShowDialogInMessenger(dialog); }).AddTo(_disposables);
}

// --- The levels ---

Task<bool> TutorialManager::TransferLoadFlow() {
    TutorialSettingsModel& settings = *co_await _settingsPromise;
    if (settings.TutorialCompleted.Value()) co_return false;
    // Ends the flow of an earlier call. Otherwise a win would be handled by both the old and the
    // new subscriptions.
    _flowDisposables.Clear();
    AnalyticsEvent::TutorialStarted();
    AnalyticsEvent::TutorialDevicesMap(_input->DevicesMap.Value());
    std::shared_ptr<const LevelData> level = co_await LoadNextLevel();
    if (!level) {
        CompleteTutorial();
        co_return false;
    }
    // Only a win in the tutorial leads to its next level. `_results` also gets the results of levels on the
    // map, and a lost tutorial level restarts by itself.
    auto isTutorialWin = [this](const std::shared_ptr<const LevelResult>& result) {
        return result->Result == LevelResultEnum::Success && IsInTutorial();
    };
    // Both subscriptions are made before the level starts, so its result can't be missed. The
    // second one skips the value that `LastResult` already holds, since an old win must not
    // advance the tutorial.
    _results->WinStored
        .Subscribe([this] {
            if (IsInTutorial() && !_isLastLevel) SaveProgress();
        })
        .AddTo(_flowDisposables);
    (_results->LastResult | Skip(1) | Where(isTutorialWin))
        .Subscribe([this] { _flowDisposables.Run(ContinueTutorial(), "continuing the tutorial"); })
        .AddTo(_flowDisposables);
    _flowDisposables.Run(Play(std::move(level)), "beginning the tutorial");
    co_return true;
}

Task<std::shared_ptr<const LevelData>> TutorialManager::LoadNextLevel() {
    TutorialSettingsModel& settings = *co_await _settingsPromise;
    std::shared_ptr<ILevelCatalog> catalog = co_await First(_catalogs->Tutorial() | WhereNotNull());
    std::vector<LevelMeta> levels = co_await catalog->GetListAsync();
    Property<int>& levelIndex = settings.TutorialCurrentLevelIndex;
    // With three levels and a stored index of 1, a failed load stores 2 and tries that level. If
    // it fails too, the index becomes 3, which is past the end, and the result is null. Since the
    // index is stored along the way, a level that was skipped isn't tried again later.
    for (;; levelIndex.Set(levelIndex.Value() + 1)) {
        // Runs on each pass, so a resumed tutorial reports its step again and a skipped level
        // counts as a step too.
        if (levelIndex.Value() > 0) AnalyticsEvent::TutorialStep(levelIndex.Value());
        if (levelIndex.Value() >= static_cast<int>(levels.size())) co_return nullptr;
        const std::string id = levels[static_cast<std::size_t>(std::max(0, levelIndex.Value()))].Id;
        std::shared_ptr<const LevelData> level = co_await catalog->LoadAsync(id, true);
        if (!level) continue;
        // Kept apart from the stored index because `SaveProgress` runs twice for most levels. Both
        // calls store `_levelIndex` + 1, for example 3 after level 2. Counting the stored index up
        // instead would skip a level.
        _levelIndex = levelIndex.Value();
        _isLastLevel = _levelIndex + 1 >= static_cast<int>(levels.size());
        co_return level;
    }
}

bool TutorialManager::IsInTutorial() const {
    return _app->CurrentSceneEnum.Value() == GameSceneEnum::TutorialLevelScene;
}

// The settings must already be loaded, since the result of `TryGet` is used without a check. That
// holds within the flow, which awaits them before it makes any subscription.
void TutorialManager::SaveProgress() {
    (*_settingsPromise.TryGet())->TutorialCurrentLevelIndex.Set(_levelIndex + 1);
    // The level can't be played again, so its win must never be on disk without its rewards.
    _inventory->SaveNow();
    _settingsManager->SaveNow();
}

Task<> TutorialManager::ContinueTutorial() {
    // For the last level, this is the first save after the win. In other levels, the player may have earned
    // more since the save at the win.
    SaveProgress();
    // Reads the index that `SaveProgress` has just stored. In the opposite order, the level that
    // was just won would load again.
    std::shared_ptr<const LevelData> level = co_await LoadNextLevel();
    if (level) {
        co_await Play(std::move(level));
    } else {
        // `CompleteTutorial` clears `_flowDisposables`, which holds this task and the subscription
        // that started it. The pause lets that subscription's callback return first.
        co_await Yield();
        CompleteTutorial();
    }
}

Task<> TutorialManager::Play(std::shared_ptr<const LevelData> level) {
    // From any other scene, the level is left in `_dataHolder` and the scene changes. The data has
    // to be in place before `ChangeScene`. Within the tutorial scene, the level is swapped without
    // a scene change.
    if (_app->CurrentSceneEnum.Value() != GameSceneEnum::TutorialLevelScene) {
        _dataHolder->Catalog = _catalogs->Tutorial().Value();
        _dataHolder->PreviousScene = GameSceneEnum::TutorialLevelScene;
        _dataHolder->LevelData = level;
        _results->StartLevel(level->Meta);
        _app->CurrentScene.Value()->ChangeScene(GameSceneEnum::TutorialLevelScene);
        co_return;
    }
    ShutterModel::Token shutter = co_await _shutters->ShowShutterAsync(ShutterTypeEnum::Internal);
    _results->StartLevel(level->Meta);
    _dataHolder->SwapLevelData.Next(level);
    // Keeps the shutter closed for two more frames, so that the player doesn't see the levels
    // being exchanged.
    co_await DelayFrames(2);
    co_await shutter.HideAsync();
}

void TutorialManager::CompleteTutorial() {
    (*_settingsPromise.TryGet())->TutorialCompleted.Set(true);
    AnalyticsEvent::TutorialCompleted();
    _flowDisposables.Clear();
}

void TutorialManager::ResetTutorial() {
    // The flow stops first, so that none of its tasks can write progress over the values reset
    // below.
    _flowDisposables.Clear();
    _triggeredDialogs.clear();
    _messenger->Clear();
    // If the settings aren't loaded yet, they stay as they are, and only the letters and triggered
    // dialogs are cleared before the scene changes.
    if (TutorialSettingsModel* const* settings = _settingsPromise.TryGet()) {
        (*settings)->TutorialCompleted.Set(false);
        (*settings)->TutorialCurrentLevelIndex.Set(0);
        (*settings)->DialogsLog.Clear();
    }
    _app->CurrentScene.Value()->ChangeScene(GameSceneEnum::LoadingScene);
}

// --- The dialogs ---

Task<> TutorialManager::MapSceneLoaded() {
    constexpr double DelaySeconds = 0.5;
    IWalletToolset* wallet = co_await _walletPromise;
    CurrencyLimitedAmount stars = wallet->GetStageCurrency().Value();
    // Having no stars of the first stage marks a new player. With a single star, or with the
    // currency of another stage, the introduction is left out.
    if (stars.Currency == CurrencyEnum::Stage1_Star && stars.Amount == 0)
        co_await ShowDialogPure(DialogIdEnum::MapIntro1, DelaySeconds);
}

Task<> TutorialManager::ShowDialogPure(DialogIdEnum dialog, double delay) {
    // The dialog is recorded before the wait, so a second call during the delay finds it in the
    // set and does nothing.
    if (!_triggeredDialogs.insert(dialog).second) co_return;
    co_await Delay(delay);
    _dialogs->ShowDialog(dialog);
}

bool TutorialManager::OpensMessenger(DialogIdEnum dialog) const { return _messenger->OpensMessenger(dialog); }

void TutorialManager::ShowDialogInMessenger(DialogIdEnum dialog) {
    // Uses the same set as `ShowDialogPure`, so a dialog already shown in this scene isn't also
    // sent as a letter.
    if (_triggeredDialogs.insert(dialog).second) _messenger->AddDialog().Execute({dialog, nullptr});
}

}  // namespace Quarro
