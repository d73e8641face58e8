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

// Makes the boosts that the player uses in a level, when the scene asks for one. They end when it begins
// anew. One for each level scene.
class IngameBoostsFactory {
public:
    ~IngameBoostsFactory() { EndAll(); }
    void Construct(IBoostsToolsetProvider& toolsetProvider, PlayerModel& player, LevelManagerModel& level,
                   SceneToLevelModel& scene, BoostContextModel& context);

    // To be given to the toolset's `UseBoost`. Null if there is no such boost, which the log tells.
    Task<IBoostController*> CreateBoost(BoostTypeEnum type);

private:
    Task<> UseBoost(BoostTypeEnum type);
    void EndAll();

    PlayerModel* _player = nullptr;
    BoostContextModel* _context = nullptr;
    Promise<IBoostsToolset*> _toolset;
    // Of the present run.
    std::vector<std::unique_ptr<IBoostController>> _controllers;
    Disposables _disposables;
};

}  // namespace Quarro
