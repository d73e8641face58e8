#include "game/player/states/CharacterRunningState.h"

namespace Quarro {

void CharacterRunningState::EnterState() { TakeControl({.Horizontal = true}); }

void CharacterRunningState::FixedTick(float deltaTime) {
    if (CheckInteraction() || CheckFalling(deltaTime, true, false, 0) || CheckJetpack() ||
        Jump(Input->Command().Value())) {
        return;
    }
    DirectionEnum direction =
        _stuckProcessor.FixDirection(InputDirection(), MeasuredVelocity(), IsGround(), deltaTime);
    DirectionEnum side = ToSideMoveDirection(direction);
    Move(NoInputBehaviourEnum::Slowdown, side, deltaTime, Settings.RunVelocity);
    if (Contains(direction, DirectionEnum::Down)) {
        if (!DigDown()) NextState = Factory->GetIdle();
    } else if (side != DirectionEnum::None) {
        SetLookDirection(side);
        DigSide(side);
    } else {
        NextState = Factory->GetIdle();
    }
}

}  // namespace Quarro
