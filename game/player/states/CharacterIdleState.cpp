#include "game/player/states/CharacterIdleState.h"

namespace Quarro {

void CharacterIdleState::EnterState() { TakeControl({.Horizontal = true}); }

void CharacterIdleState::FixedTick(float deltaTime) {
    if (CheckInteraction()) return;
    _timeSinceGround = IsGround() ? 0 : _timeSinceGround + deltaTime;
    bool wasOnGround = _timeSinceGround <= Settings.CoyoteJumpTime;
    if (CheckFalling(deltaTime, wasOnGround, false, 0) || CheckJetpack() ||
        ProcessCommand(Input->Command().Value(), wasOnGround)) {
        return;
    }
    Move(NoInputBehaviourEnum::Slowdown, DirectionEnum::None, deltaTime, Settings.RunVelocity);
    if (Contains(InputDirection(), DirectionEnum::Down)) {
        DigDown();
    } else if (InputSide() != DirectionEnum::None) {
        NextState = Factory->GetRunning();
    }
}

bool CharacterIdleState::ProcessCommand(const Held<InputCommand>& command, bool wasOnGround) {
    if (auto* action = As<ActionInputCommand>(command); action && !action->IsProcessed()) {
        if (InteractExplicitly(*action)) return true;
        Character->CharacterEvent.Next(BarkEvent::Cached());
        action->Process();
        return false;
    }
    return wasOnGround && Jump(command);
}

}  // namespace Quarro
