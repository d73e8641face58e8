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

// Creates the boosts that the player uses in a level. Boosts that are still active end when the level starts
// over. One per level scene.
class IngameBoostsFactory {
public:
    ~IngameBoostsFactory() { EndAllBoosts(); }
    void Construct(IBoostsToolsetProvider& toolsetProvider, PlayerModel& player,
                   LevelManagerModel& levelManager, SceneToLevelModel& sceneModel,
                   BoostContextModel& context);

    // Returns the boost's controller, to be passed to `IBoostsToolset::UseBoost`. The controller is
    // destroyed when the level starts over. If there is no such boost, logs an error and returns null.
    Task<IBoostController*> CreateBoost(BoostTypeEnum type);

private:
    Task<> UseBoost(BoostTypeEnum type);
    void EndAllBoosts();

    PlayerModel* _player = nullptr;
    BoostContextModel* _context = nullptr;
    Promise<IBoostsToolset*> _toolsetPromise;
    // The boosts used in the current attempt.
    std::vector<std::unique_ptr<IBoostController>> _controllers;
    Disposables _disposables;
};

}  // namespace Quarro
