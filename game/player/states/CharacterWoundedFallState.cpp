#include "game/player/states/CharacterWoundedFallState.h"

#include <cmath>

namespace Quarro {

constexpr float DeathFallDuration = 0.6f;

void CharacterWoundedFallState::EnterState() {
    Physics->AreCollisionsEnabled.Set(!_isDeadly);
    Physics->ManualVelocityControl.Set({});
    Physics->IsKinematic.Set(false);
    Vector2 velocity = Settings.WoundedJumpVelocity;
    Physics->ApplyVelocity.Execute({velocity.X * ToVector2(Character->LookDirection.Value()).X, velocity.Y});
    SkipTick = true;
    Character->CharacterEvent.Next(WoundEvent::Cached());
}

void CharacterWoundedFallState::FixedTick(float deltaTime) {
    _timeInState += deltaTime;
    if (_isDeadly) {
        if (_timeInState >= DeathFallDuration) NextState = Factory->GetDead();
    } else if (IsGround() && std::abs(MeasuredVelocity().Y) <= 0.05f) {
        NextState = Factory->GetIdle();
    }
}

}  // namespace Quarro
