#pragma once

#include "game/player/PlayerModel.h"
#include "game/player/states/IStateFactory.h"

namespace Quarro {

// Moves Pelko from state to state, once a fixed step. Being hurt comes before what his state has chosen, and
// a new state already acts in the step in which it begins.
class StateProcessor {
public:
    StateProcessor(IStateFactory& factory, PlayerContext& character, PhysicsContext& physics,
                   ControllableInputModel& input);

    void Respawn(SceneObject& transform, const RespawnPlace& place);
    // At once, or in the next step.
    void SetState(IStateFactory::State state, bool isImmediate);
    // The last that he does.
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
