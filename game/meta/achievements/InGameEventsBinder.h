#pragma once

#include "engine/flow/Task.h"
#include "game/app/ObservableTypeFilter.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Quarro {

class BoostContextModel;
class MechanicsContextModel;
class PlayerModel;
class SceneToLevelModel;

// Counts what the player does in levels. Each scene in which levels are played creates its own binder.
class InGameEventsBinder {
public:
    void Construct(PlayerModel& player, MechanicsContextModel& mechanics, const EventCounterPromise& counters,
                   SceneToLevelModel& scene, BoostContextModel& boosts);

private:
    Task<> BindAsync(PlayerModel* player, MechanicsContextModel* mechanics, EventCounterPromise counters,
                     SceneToLevelModel* scene, BoostContextModel* boosts);
    void BindPlayer(PlayerModel& player, EventCounterModel& counters);

    // Limits how often failed attempts to dig count: scratching at stone sends many events per second.
    ObservableTypeFilter _rateLimiter;
    Disposables _disposables;
};

}  // namespace Quarro
