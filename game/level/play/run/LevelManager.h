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
class LevelPause;
class ResultKeeper;
class LevelUiModel;
class Player;
class PlayerFactory;
class PlayerModel;
class ShutterModel;

// Runs the level that is played: has it built, lets Pelko in and all objects go, and hears how it ends. The
// first end counts, be it the exit or his death; after a death the level begins anew by itself. One for each
// level scene.
//
// All its waits are in real time: the game may stand still meanwhile.
class LevelManager {
public:
    ~LevelManager();
    void Construct(LevelManagerModel& model, SceneToLevelModel& proxyModel, LevelBuilderModel& builder,
                   PlayerFactory& playerFactory, PlayerModel& player, DropModel& dropModel,
                   LevelUiModel& uiModel, LevelPause& pause, ResultKeeper& keeper, ShutterModel& shutter,
                   EnergySettings& energySettings, IWalletToolsetProvider& wallet,
                   ICollectionsToolsetProvider& collections, World& world);

    // How often the level has begun anew.
    int Restarts() const { return _loads > 0 ? _loads - 1 : 0; }
    // Of the present try; none while it lasts.
    LevelResultEnum Outcome() const { return _outcome; }

private:
    using LevelPointer = SceneToLevelModel::LevelPointer;
    using RestartRequest = OperationContext<Unit, bool>;

    // `isCovered`: nobody sees how it begins.
    void Load(const LevelPointer& data, bool isCovered);
    Task<> LoadLevel(LevelPointer data);
    Task<> LetPlayerIn();
    // Runs a part of the loading, which may fail.
    Task<> OrGiveUp(Task<> part);
    // There is no such level: the player shouldn't look at the shutter for ever.
    void GiveUp();
    void Leave();

    void KeepWin();
    void Win();
    void Finish(LevelResultEnum outcome, const LevelRewardContainer& reward);

    void Restart(bool isCovered);
    Task<> RestartByItself();
    Task<> PayRestart(RestartRequest request);
    // Forgets what was collected in this play and counts it as one that was not won.
    void BreakOff();

    LevelManagerModel* _model = nullptr;
    SceneToLevelModel* _proxyModel = nullptr;
    LevelBuilderModel* _builder = nullptr;
    PlayerFactory* _playerFactory = nullptr;
    PlayerModel* _player = nullptr;
    DropModel* _dropModel = nullptr;
    LevelUiModel* _uiModel = nullptr;
    LevelPause* _pause = nullptr;
    ResultKeeper* _keeper = nullptr;
    ShutterModel* _shutter = nullptr;
    EnergySettings* _energySettings = nullptr;
    World* _world = nullptr;
    Promise<IWalletToolset*> _wallet;
    Promise<ICollectionsToolset*> _collections;

    LevelPointer _lastData;
    // What still waits when another load comes belongs to an older one.
    int _loads = 0;
    LevelResultEnum _outcome = LevelResultEnum::None;
    // What came of this try is stored and paid.
    bool _isKept = false;
    // Nothing of a level comes after the player has left it.
    bool _isLeft = false;
    Ref<Player> _playerObject;
    std::set<std::shared_ptr<const WorldItem>> _worldsToUnload;
    Disposables _loading;
    Disposables _paying;
    Subscription _dying;
    Disposables _disposables;
};

}  // namespace Quarro
