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

// Plays the levels of the tutorial one after the other, each until it is won; the settings know the next one,
// so a player who leaves comes back to it. Once he is on the map, it has him told what this is all about.
class TutorialManager : public ITutorialFlow, public IMessengerTriggerHandler {
public:
    void Construct(TutorialSettingsPromise& settings, IWalletToolsetProvider& wallet,
                   IReadonlyCatalogProvider& catalogs, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   AppModel& app, LevelResultModel& results, ShutterModel& shutters, IDialogs& dialogs,
                   IMessenger& messenger, InputModel& input, InventoryManager& inventory,
                   SettingsManager& settingsManager);

    Task<bool> TransferLoadFlow() override;
    // From its beginning, with all that is heard only once.
    void ResetTutorial();
    Subject<DialogIdEnum>& ShowDialog() override { return _showDialog; }
    bool OpensByItself(DialogIdEnum dialog) const override;

private:
    // That of the settings, or the first one after it that can be loaded. None if there are no more.
    Task<std::shared_ptr<const LevelData>> LoadNextLevel();
    // As soon as a level is won, so that the settings know the next one. Only after the last he must have
    // seen the end.
    void KeepWin();
    bool IsInTutorial() const;
    Task<> GoOn();
    Task<> Play(std::shared_ptr<const LevelData> level);
    void CompleteTutorial();

    Task<> MapSceneLoaded();
    Task<> ShowDialogPure(DialogIdEnum dialog, double delay);
    void ShowDialogInMessenger(DialogIdEnum dialog);

    TutorialSettingsPromise _settings;
    Promise<IWalletToolset*> _wallet;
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

    // Of the level that is played.
    int _index = 0;
    bool _isLast = false;
    Subject<DialogIdEnum> _showDialog;
    // Said or sent in the present scene.
    std::set<DialogIdEnum> _triggeredDialogs;
    // Until the last level is won.
    Disposables _flowDisposables;
    // Ends with the scene.
    Disposables _greeting;
    Disposables _disposables;
};

}  // namespace Quarro
