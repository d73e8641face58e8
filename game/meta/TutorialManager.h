#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Subject.h"
#include "game/app/scenes/ITutorialFlow.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/story/messenger/IMessengerTriggerHandler.h"
#include "game/ui/settings/TutorialSettingsModel.h"

#include <set>

namespace Quarro {

class AppModel;
class IDialogs;
class IMessenger;
class InputModel;
class InventoryManager;
class LevelResultModel;
class SettingsManager;
class ShutterModel;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Plays the tutorial levels one after another, each until it is won. The settings store which level comes
// next, so a player who leaves the tutorial can continue later. This class also starts the dialog that
// introduces the map to new players, and adds letters found in levels to the messenger.
class TutorialManager : public ITutorialFlow, public IMessengerTriggerHandler {
public:
    void Construct(TutorialSettingsPromise& settings, IWalletToolsetProvider& wallet,
                   IReadonlyCatalogProvider& catalogs, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   AppModel& app, LevelResultModel& results, ShutterModel& shutters, IDialogs& dialogs,
                   IMessenger& messenger, InputModel& input, InventoryManager& inventory,
                   SettingsManager& settingsManager);

    Task<bool> TransferLoadFlow() override;
    // Starts the tutorial over: removes all letters, lets dialogs that are only shown once appear again, and
    // goes to the loading scene.
    void ResetTutorial();
    Subject<DialogIdEnum>& ShowDialog() override { return _showDialog; }
    bool OpensMessenger(DialogIdEnum dialog) const override;

private:
    // Loads the next level according to the settings. If it can't be loaded, tries the ones after it and
    // updates the settings. Returns null if no level is left.
    Task<std::shared_ptr<const LevelData>> LoadNextLevel();
    // Stores in the settings which level comes next, and saves the player's inventory. Called when a level is
    // won and again when it ends. For the last level, only called when it ends: if the game restarts before
    // that, the player repeats the level, so he can't miss the cutscene that follows it.
    void SaveProgress();
    bool IsInTutorial() const;
    Task<> ContinueTutorial();
    Task<> Play(std::shared_ptr<const LevelData> level);
    void CompleteTutorial();

    Task<> MapSceneLoaded();
    Task<> ShowDialogPure(DialogIdEnum dialog, double delay);
    void ShowDialogInMessenger(DialogIdEnum dialog);

    TutorialSettingsPromise _settingsPromise;
    Promise<IWalletToolset*> _walletPromise;
    const IReadonlyCatalogProvider* _catalogs = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    AppModel* _app = nullptr;
    LevelResultModel* _results = nullptr;
    ShutterModel* _shutters = nullptr;
    IDialogs* _dialogs = nullptr;
    IMessenger* _messenger = nullptr;
    const InputModel* _input = nullptr;
    InventoryManager* _inventory = nullptr;
    SettingsManager* _settingsManager = nullptr;

    // The index of the level that is being played.
    int _levelIndex = 0;
    bool _isLastLevel = false;
    Subject<DialogIdEnum> _showDialog;
    // The dialogs that were already shown or sent in the current scene.
    std::set<DialogIdEnum> _triggeredDialogs;
    // The subscriptions and tasks of the running tutorial. Cleared when the tutorial is completed, reset or
    // resumed.
    Disposables _flowDisposables;
    // Cancelled when the player leaves the map.
    Disposables _greetingTask;
    Disposables _disposables;
};

}  // namespace Quarro
