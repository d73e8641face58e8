#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "engine/scene/Ref.h"
#include "game/app/ReactiveOperation.h"
#include "game/economy/collections/ICollectionsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/rewards/LevelResult.h"

#include <set>

namespace Engine {
class World;
}

namespace Quarro {

class DropModel;
class EnergySettings;
class LevelBuilderModel;
class LevelManagerModel;
class LevelTime;
class ResultKeeper;
class LevelUiModel;
class Player;
class PlayerFactory;
class PlayerModel;
class ShutterModel;

// Runs the level being played: requests its construction, brings Pelko in, starts all objects, and handles
// the end of the attempt. Only the first ending counts, whether Pelko wins or dies. After a death, the level
// restarts by itself. One per level scene.
//
// All delays are in real time, since game time may have stopped.
class LevelManager {
public:
    ~LevelManager();
    void Construct(LevelManagerModel& model, SceneToLevelModel& proxyModel, LevelBuilderModel& builder,
                   PlayerFactory& playerFactory, PlayerModel& player, DropModel& dropModel,
                   LevelUiModel& uiModel, LevelTime& levelTime, ResultKeeper& keeper, ShutterModel& shutter,
                   EnergySettings& energySettings, IWalletToolsetProvider& wallet,
                   ICollectionsToolsetProvider& collections, World& world);

    // The number of loads after the first one: restarts and, in the tutorial, further levels.
    int ReloadCount() const { return _loadCount > 0 ? _loadCount - 1 : 0; }
    // The outcome of the current attempt; None while it lasts.
    LevelResultEnum Outcome() const { return _outcome; }

private:
    using LevelPointer = SceneToLevelModel::LevelPointer;
    using RestartRequest = OperationContext<Unit, bool>;

    // `isBehindShutter`: whether the shutter hides how the rope lets Pelko down. If so, `LevelTime` makes the
    // rope so fast that he is down when the shutter opens.
    void Load(const LevelPointer& data, bool isBehindShutter);
    Task<> LoadLevel(LevelPointer data);
    Task<> StartAttempt();
    // Runs a part of loading, and calls `AbortLoading` if it throws.
    Task<> RunOrAbortLoading(Task<> task);
    // Leaves a level that can't be played, so that the player doesn't look at the closed shutter forever.
    void AbortLoading();
    void Leave();

    // Stores the win while the rope still pulls Pelko up, so that it counts even if the player leaves now.
    void StoreWin();
    // Ends the attempt once Pelko has left through the exit.
    void FinishWithWin();
    // Stores and shows the attempt's result. Does nothing if the attempt has already ended.
    void Finish(LevelResultEnum outcome, const LevelRewardContainer& reward);

    void Restart(bool isBehindShutter);
    Task<> RestartAfterDeath();
    Task<> PayAndRestart(RestartRequest request);
    // Call this when the level is left or restarted. If Pelko has won and is still on the rope, stores what
    // he has picked up there. Otherwise counts a lost attempt, unless the level is still loading or has been
    // won before. In any case, forgets what was collected in the attempt.
    void LeaveAttempt();

    LevelManagerModel* _model = nullptr;
    SceneToLevelModel* _proxyModel = nullptr;
    LevelBuilderModel* _builder = nullptr;
    PlayerFactory* _playerFactory = nullptr;
    PlayerModel* _player = nullptr;
    DropModel* _dropModel = nullptr;
    LevelUiModel* _uiModel = nullptr;
    LevelTime* _levelTime = nullptr;
    ResultKeeper* _resultKeeper = nullptr;
    ShutterModel* _shutter = nullptr;
    EnergySettings* _energySettings = nullptr;
    World* _world = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    Promise<ICollectionsToolset*> _collectionsPromise;

    LevelPointer _lastData;
    // Counts the loads, so that a waiting task can tell whether the level has been loaded again meanwhile.
    int _loadCount = 0;
    LevelResultEnum _outcome = LevelResultEnum::None;
    // Whether this attempt's result has been passed to `_resultKeeper`.
    bool _isResultStored = false;
    // The player has left the level: whatever still happens in it doesn't count.
    bool _hasLeft = false;
    Ref<Player> _playerObject;
    std::set<std::shared_ptr<const WorldItem>> _worldsToUnload;
    Disposables _loadTasks;
    Disposables _payTask;
    Subscription _deathSubscription;
    Disposables _disposables;
};

}  // namespace Quarro
