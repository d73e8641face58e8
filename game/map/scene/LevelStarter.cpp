#include "game/map/scene/LevelStarter.h"

#include "engine/flow/Operators.h"
#include "game/economy/EnergySettings.h"
#include "game/level/rewards/LevelResultModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapManager.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/map/ui/MapUiModel.h"

namespace Quarro {

void LevelStarter::Construct(MapUiModel& ui, MapManager& map, SceneToMapModel& scene, ProgressModel& progress,
                             IWalletToolsetProvider& wallet, EnergySettings& energy,
                             LevelResultModel& result) {
    _scene = &scene;
    _progress = &progress;
    _walletPromise = wallet.GetToolsetAsync();
    _energySettings = &energy;
    _result = &result;
    ui.PlayLevel
        .Subscribe([this, &map](const LevelMeta& meta) {
            if (meta.Id.empty() || _isStarting || !map.IsInteractable().Value()) return;
            _disposables.Run(Play(meta), "starting a level");
        })
        .AddTo(_disposables);
}

Task<> LevelStarter::Play(LevelMeta meta) {
    // The player mustn't pay twice: he can only start a level again if this payment fails.
    _isStarting = true;
    Subscription resetOnFailure = Subscription::OnEnd([this] { _isStarting = false; });
    IWalletToolset* wallet = co_await _walletPromise;
    if (!co_await First(wallet->ObservableWithdraw(_energySettings->PlayLevelCost))) co_return;
    std::move(resetOnFailure).Detach();
    _progress->MergeProgress(LevelProgressData::CreatePlayedNonCompleted(meta.Id, 0));
    _result->StartLevel(meta);
    _scene->PlayLevel.Execute(meta);
}

}  // namespace Quarro
