#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/economy/inventory/IBoostController.h"
#include "game/economy/inventory/IBoostsToolset.h"

#include <memory>
#include <vector>

namespace Quarro {

class BoostContextModel;
class LevelManagerModel;
class PlayerModel;
class SceneToLevelModel;

// Makes the boosts that the player uses in a level, when the scene asks for one. They end when the level
// starts over. One for each level scene.
class IngameBoostsFactory {
public:
    ~IngameBoostsFactory() { EndAll(); }
    void Construct(IBoostsToolsetProvider& toolsetProvider, PlayerModel& player, LevelManagerModel& level,
                   SceneToLevelModel& scene, BoostContextModel& context);

    // The result is for the toolset's `UseBoost`. Null if there is no such boost, which is logged.
    Task<IBoostController*> CreateBoost(BoostTypeEnum type);

private:
    Task<> UseBoost(BoostTypeEnum type);
    void EndAll();

    PlayerModel* _player = nullptr;
    BoostContextModel* _context = nullptr;
    Promise<IBoostsToolset*> _toolset;
    // The boosts of the current run.
    std::vector<std::unique_ptr<IBoostController>> _controllers;
    Disposables _disposables;
};

}  // namespace Quarro
