#pragma once

#include "game/player/PlayerModel.h"
#include "game/player/states/IStateFactory.h"

namespace Quarro {

// Runs Pelko's states, except while something else controls him, such as a cutscene. In each fixed step, it
// first enters the next state, if there is one, then ticks the current one, unless that has set `SkipTick`.
// Being hurt overrides the next state that the current one has chosen.
class StateProcessor {
public:
    StateProcessor(IStateFactory& factory, PlayerContext& character, PhysicsContext& physics,
                   ControllableInputModel& input);

    void Respawn(SceneObject& transform, const RespawnPlace& place);
    // Enters the state at once if `isImmediate` is set. Otherwise, the state waits for the next step in which
    // nothing else controls Pelko. If another state is set before then, this one is dropped.
    void SetState(IStateFactory::State state, bool isImmediate);
    // Enters the `CharacterDestroyedState` and stays there.
    void Destroy();
    void FixedTick(float deltaTime);

private:
    void Enter(IStateFactory::State state);

    IStateFactory& _factory;
    PlayerContext& _character;
    PhysicsContext& _physics;
    ControllableInputModel& _input;
    IStateFactory::State _currentState;
    IStateFactory::State _pendingState;
    bool _isActive = false;
    Disposables _disposables;
};

}  // namespace Quarro
