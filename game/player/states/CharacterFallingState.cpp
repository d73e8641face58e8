#include "game/player/states/CharacterFallingState.h"

namespace Quarro {

void CharacterFallingState::EnterState() {
    TakeControl({.Horizontal = true});
    _inertiaProcessor.emplace(_sideTapSecondsLeft, Settings.JumpInitialSwipeTime, MeasuredVelocity(),
                              InputSide(),
                              _fliesOn ? NoInputBehaviourEnum::Inertia : NoInputBehaviourEnum::Slowdown);
}

void CharacterFallingState::FixedTick(float deltaTime) {
    _timeInState += deltaTime;
    float height = _impactProcessor.Tick(MeasuredVelocity());
    DirectionEnum side = InputSide();
    _inertiaProcessor->Tick(deltaTime, side, MeasuredVelocity());
    SetLookDirection(side);
    if (CheckJetpack()) return;
    if (_wasOnGround && _timeInState < Settings.CoyoteJumpTime && Jump(Input->Command().Value())) return;
    Move(_inertiaProcessor->NoInputBehaviour, side, deltaTime, Settings.RunVelocity);
    if (IsGround() || MeasuredVelocity().Y > Settings.ExitFallStateVelocity) Land(height);
}

void CharacterFallingState::Land(float height) {
    NextState = InputSide() != DirectionEnum::None ? Factory->GetRunning() : Factory->GetIdle();
    Character->CharacterEvent.Next(std::make_shared<const LandEvent>(height));
    // His health decides whether the landing hurts him.
    Character->Health->ApplyDamage.Execute(
        {.Type = DamageTypeEnum::ImpactWithGround, .Amount = 1, .Power = height});
}

}  // namespace Quarro
