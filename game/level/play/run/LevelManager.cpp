#include "game/level/play/run/LevelManager.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/app/tools/FeatureSetUtils.h"
#include "game/content/items/WorldItem.h"
#include "game/economy/EnergySettings.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/level/play/gateways/StartObject.h"
#include "game/level/play/run/LevelTime.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/level/play/run/ResultKeeper.h"
#include "game/level/rewards/DropModel.h"
#include "game/player/Player.h"
#include "game/player/PlayerFactory.h"
#include "game/player/PlayerModel.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro {

using StateEnum = LevelManagerModel::StateEnum;

// How long Pelko lies dead before the attempt ends.
constexpr double DeathSeconds = 0.6;
// From the end of a failed attempt until the shutter starts to close.
constexpr double SecondsUntilShutterCloses = 0.2;
// From the closed shutter until the level restarts.
constexpr double SecondsUntilRestart = 0.5;
// From the restart until the shutter opens. By then, the level must have loaded, and the rope must have let
// Pelko down: see `HiddenRopeTimeScale` in `LevelTime.cpp`.
constexpr double SecondsUntilShutterOpens = 0.3;

void LevelManager::Construct(LevelManagerModel& model, SceneToLevelModel& proxyModel,
                             LevelBuilderModel& builder, PlayerFactory& playerFactory, PlayerModel& player,
                             DropModel& dropModel, LevelUiModel& uiModel, LevelTime& levelTime,
                             ResultKeeper& keeper, ShutterModel& shutter, EnergySettings& energySettings,
                             IWalletToolsetProvider& wallet, ICollectionsToolsetProvider& collections,
                             World& world) {
    _model = &model;
    _proxyModel = &proxyModel;
    _builder = &builder;
    _playerFactory = &playerFactory;
    _player = &player;
    _dropModel = &dropModel;
    _uiModel = &uiModel;
    _levelTime = &levelTime;
    _resultKeeper = &keeper;
    _shutter = &shutter;
    _energySettings = &energySettings;
    _world = &world;
    _walletPromise = wallet.GetToolsetAsync();
    _collectionsPromise = collections.GetToolsetAsync();

    dropModel.Reset.Execute();
    proxyModel.LoadFromData
        .Subscribe([this](const LevelPointer& data) {
            // If an earlier level was won in this scene, its gold has been paid and mustn't count again.
            _dropModel->Reset.Execute();
            Load(data, false);
        })
        .AddTo(_disposables);
    proxyModel.Exit.Subscribe([this] { Leave(); }).AddTo(_disposables);
    builder.LevelBuilt
        .Subscribe(
            [this] { _loadTasks.Run(RunOrAbortLoading(StartAttempt()), "letting the player into a level"); })
        .AddTo(_disposables);
    builder.BuildFailed.Subscribe([this] { AbortLoading(); }).AddTo(_disposables);
    model.WinSecured.Subscribe([this] { StoreWin(); }).AddTo(_disposables);
    model.CompleteLevel.Subscribe([this] { FinishWithWin(); }).AddTo(_disposables);

    uiModel.Exit
        .Subscribe([this](bool isWon) {
            if (!_hasLeft) _proxyModel->Exit.Execute(isWon);
        })
        .AddTo(_disposables);
    uiModel.Restart
        .Subscribe([this](const RestartRequest& request) {
            // A new request replaces one that is still waiting.
            _payTask.Clear();
            _payTask.Run(PayAndRestart(request), "paying for a restart");
        })
        .AddTo(_disposables);
}

LevelManager::~LevelManager() {
    _disposables.Dispose();
    _payTask.Dispose();
    _loadTasks.Dispose();
    for (const auto& world : _worldsToUnload) world->Unload();
}

void LevelManager::Load(const LevelPointer& data, bool isBehindShutter) {
    // If a level's file is damaged, `data` may be null or have no world.
    if (!data || !data->World()) {
        Log::Error("There is no level to play");
        return AbortLoading();
    }
    ++_loadCount;
    _outcome = LevelResultEnum::None;
    _isResultStored = _hasLeft = false;
    _deathSubscription.Dispose();
    _loadTasks.Clear();
    _lastData = data;
    _uiModel->Data.Set(data);
    _uiModel->RestartPrice.Set(data->EditorMode ? CurrencyAmount::Energy(0)
                                                : _energySettings->RestartLevelCost);
    _model->State.Set(StateEnum::Loading);
    _model->OnReload.Next();
    _loadTasks.Run(RunOrAbortLoading(LoadLevel(data)), "loading a level");
    _levelTime->OnLevelLoading(isBehindShutter);
}

Task<> LevelManager::LoadLevel(LevelPointer data) {
    const std::shared_ptr<const WorldItem>& world = data->World();
    _worldsToUnload.insert(world);
    const bool wasLoaded = world->IsLoaded();
    co_await world->Load(*_world);
    // Loading a world's content has taken up this whole frame, so the rest waits for the next.
    if (!wasLoaded) co_await DelayFrames(1);
    if (data->EditorMode) {
        _dropModel->DropState.Populate(*data);
    } else {
        const ICollectionsToolset* collections = co_await _collectionsPromise;
        _dropModel->DropState.Populate(*collections, *data, world->GetCollectablesDatabase());
    }
    _builder->LoadLevel.Execute({data, &_dropModel->DropState});
}

Task<> LevelManager::RunOrAbortLoading(Task<> task) {
    try {
        co_await std::move(task);
        co_return;
    } catch (...) {
        Log::Exception("loading " + _lastData->ToString(), std::current_exception());
    }
    AbortLoading();
}

void LevelManager::AbortLoading() {
    _proxyModel->LoadingComplete.Set(true);
    _proxyModel->Exit.Execute(false);
}

Task<> LevelManager::StartAttempt() {
    // A copy, since objects may be removed while others start.
    std::vector<Ref<ConfigurableSceneObject>> objects(_builder->Objects().begin(), _builder->Objects().end());
    Ref<StartObject> start;
    for (const Ref<ConfigurableSceneObject>& object : objects) {
        if (!start && object->Type().Is(TypeOf<StartObject>())) start = static_cast<StartObject&>(*object);
    }
    if (!start) {
        Log::Error("Start object is not found, can't run level");
        AbortLoading();
        co_return;
    }
    if (!_playerObject) {
        // Building the level has taken up this frame. Loading Pelko with all his clips takes long, too, so it
        // waits for the next.
        co_await Yield();
        _playerObject = _playerFactory->Create(*_lastData->World(), _world->Scene());
    }
    auto showPlayer = [start] {
        if (start) start->ShowPlayer();
    };
    _player->Respawn.Execute({start->GridPosition.Value(), showPlayer});
    co_await First(_player->Loaded | Where([](bool isLoaded) { return isLoaded; }));
    for (const Ref<ConfigurableSceneObject>& object : objects) {
        if (object) object->StartSimulation();
    }

    // Skips the current value, since only a death in this attempt counts.
    auto observeDeath = [](const Held<ICharacterContext>& character) { return character->IsDead | Skip(1); };
    _deathSubscription =
        (_player->CharacterContext | WhereNotNull() | Select(observeDeath) | SwitchLatest() |
         Where([](bool isTrue) { return isTrue; }) | Debounce(DeathSeconds, TimeKind::Real))
            .Subscribe([this] { Finish(LevelResultEnum::Fail, LevelRewardContainer::Empty()); });
    _model->State.Set(StateEnum::Playing);
    _proxyModel->LoadingComplete.Set(true);
}

void LevelManager::StoreWin() {
    if (_outcome != LevelResultEnum::None || _hasLeft || _isResultStored) return;
    _isResultStored = true;
    _dropModel->Unpack.Execute()
        .Subscribe([this](const LevelRewardContainer& reward) {
            _resultKeeper->Store(LevelResultEnum::Success, reward, _lastData);
        })
        .Detach();
}

void LevelManager::FinishWithWin() {
    _dropModel->Unpack.Execute()
        .Subscribe([this](const LevelRewardContainer& reward) { Finish(LevelResultEnum::Success, reward); })
        .Detach();
}

void LevelManager::Finish(LevelResultEnum outcome, const LevelRewardContainer& reward) {
    // Only the first outcome counts: Pelko can't lose after he has won, or win after he has died.
    if (_outcome != LevelResultEnum::None || _hasLeft) return;
    _outcome = outcome;
    if (outcome == LevelResultEnum::Fail && Utils::FeatureSetUtils::IsAutoRestart())
        _disposables.Run(RestartAfterDeath(), "restarting a level");
    if (std::exchange(_isResultStored, true))
        _resultKeeper->StoreLastFinds(reward, _lastData);
    else
        _resultKeeper->Store(outcome, reward, _lastData);
    _resultKeeper->Show();
    _levelTime->OnAttemptEnded(outcome == LevelResultEnum::Success);
}

void LevelManager::LeaveAttempt() {
    // On the rope, Pelko has already won, and anything he has picked up there counts, too.
    if (_isResultStored && !_hasLeft && _outcome == LevelResultEnum::None) {
        _dropModel->Unpack.Execute()
            .Subscribe([this](const LevelRewardContainer& reward) {
                _resultKeeper->StoreLastFinds(reward, _lastData);
            })
            .Detach();
    }
    if (_model->State.Value() != StateEnum::Loading) _resultKeeper->StoreLostAttempt(*_lastData);
    _dropModel->Reset.Execute();
}

void LevelManager::Leave() {
    LeaveAttempt();
    _hasLeft = true;
    _deathSubscription.Dispose();
}

void LevelManager::Restart(bool isBehindShutter) {
    LeaveAttempt();
    Load(_lastData, isBehindShutter);
}

Task<> LevelManager::RestartAfterDeath() {
    auto isSameAttempt = [this, loadNumber = _loadCount] { return loadNumber == _loadCount && !_hasLeft; };
    co_await Delay(SecondsUntilShutterCloses, TimeKind::Real);
    if (!isSameAttempt()) co_return;
    ShutterModel::Token shutter = co_await _shutter->ShowShutterAsync(ShutterTypeEnum::Internal);
    if (isSameAttempt()) {
        co_await Delay(SecondsUntilRestart, TimeKind::Real);
        if (isSameAttempt()) Restart(true);
        co_await Delay(SecondsUntilShutterOpens, TimeKind::Real);
    }
    co_await shutter.HideAsync();
}

Task<> LevelManager::PayAndRestart(RestartRequest request) {
    IWalletToolset* wallet = co_await _walletPromise;
    bool isPaid = co_await Last(wallet->ObservableWithdraw(_uiModel->RestartPrice.Value()));
    request.Next(isPaid);
    request.Complete();
    if (isPaid) Restart(false);
}

}  // namespace Quarro
