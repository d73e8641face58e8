#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Quarro {

class EnergySettings;
class LevelResultModel;
class MapManager;
class MapUiModel;
class ProgressModel;
class SceneToMapModel;
struct LevelMeta;

// Starts levels, after taking the energy that they cost from the player's wallet.
class LevelStarter {
public:
    void Construct(MapUiModel& ui, MapManager& map, SceneToMapModel& scene, ProgressModel& progress,
                   IWalletToolsetProvider& wallet, EnergySettings& energy, LevelResultModel& result);

private:
    Task<> Play(LevelMeta meta);

    SceneToMapModel* _scene = nullptr;
    ProgressModel* _progress = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    const EnergySettings* _energySettings = nullptr;
    LevelResultModel* _result = nullptr;
    bool _isStarting = false;
    Disposables _disposables;
};

}  // namespace Quarro
