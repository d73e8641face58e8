#include "game/player/states/CharacterJumpState.h"

namespace Quarro {

// If he touches the ground during a jump, he can jump again for this many seconds afterwards, even if he is
// back in the air.
constexpr float JumpAgainTime = 0.3f;

void CharacterJumpState::EnterState() {
    TakeControl({.Horizontal = true});
    Vector2 velocity = MeasuredVelocity();
    Physics->ApplyVelocity.Execute(
        {velocity.X * Settings.HorizontalJumpCurve.Evaluate(0), Settings.JumpVelocity});
    _inertiaProcessor.emplace(Settings.JumpInitialHoldTime, Settings.JumpInitialSwipeTime, velocity,
                              InputSide(), NoInputBehaviourEnum::Inertia);
    SkipTick = true;
}

void CharacterJumpState::FixedTick(float deltaTime) {
    float factor = Settings.HorizontalJumpCurve.Evaluate(_timeSinceGround);
    _inertiaProcessor->Tick(deltaTime, InputSide(), MeasuredVelocity());
    Move(_inertiaProcessor->NoInputBehaviour, InputSide(), deltaTime, Settings.RunVelocity * factor);
    SetLookDirection(InputDirection());

    _timeSinceGround = IsGround() ? 0 : _timeSinceGround + deltaTime;
    if (TryJumpAgain()) return;
    bool fliesOn = _inertiaProcessor->NoInputBehaviour == NoInputBehaviourEnum::Inertia;
    if (CheckFalling(deltaTime, false, fliesOn, _inertiaProcessor->HoldTimeLeft())) return;
    if (IsGround() && MeasuredVelocity().Y < 0.1f)
        NextState = InputSide() != DirectionEnum::None ? Factory->GetRunning() : Factory->GetIdle();
}

bool CharacterJumpState::TryJumpAgain() {
    auto* jump = As<JumpInputCommand>(Input->Command().Value());
    if (!jump || jump->IsProcessed() || _timeSinceGround >= JumpAgainTime) return false;
    if (Physics->IsThrown.Value()) return false;
    jump->Process();
    // Stop his rise or fall until the new jump begins in the next step.
    Physics->ManualVelocityControl.Set({.Horizontal = true, .Vertical = true});
    Physics->TargetVelocityRelative.Set({Physics->TargetVelocityRelative.Value().X, 0});
    NextState = Factory->GetJump();
    return true;
}

}  // namespace Quarro
