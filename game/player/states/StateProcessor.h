#pragma once

#include "game/player/PlayerModel.h"
#include "game/player/states/IStateFactory.h"

namespace Quarro {

// Runs Pelko's states, once per fixed step. Being hurt overrides the next state that his current one has
// chosen, and a new state already ticks in the step in which it is entered.
class StateProcessor {
public:
    StateProcessor(IStateFactory& factory, PlayerContext& character, PhysicsContext& physics,
                   ControllableInputModel& input);

    void Respawn(SceneObject& transform, const RespawnPlace& place);
    // Enters the state at once, or in the next step.
    void SetState(IStateFactory::State state, bool isImmediate);
    // Enters the `CharacterDestroyedState`, for good.
    void Destroy();
    void FixedTick(float deltaTime);

private:
    void Enter(IStateFactory::State state);

    IStateFactory& _factory;
    PlayerContext& _character;
    PhysicsContext& _physics;
    ControllableInputModel& _input;
    IStateFactory::State _current;
    IStateFactory::State _pending;
    bool _isActive = false;
    Disposables _disposables;
};

}  // namespace Quarro
