#include "game/player/states/CharacterJetpackState.h"

#include "engine/animation/SmoothDamp.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

constexpr float DeadZone = 0.01f;

void CharacterJetpackState::EnterState() {
    TakeControl({.Horizontal = true, .Vertical = true});
    _velocity = MeasuredVelocity();
}

void CharacterJetpackState::FixedTick(float deltaTime) {
    IJetpack* jetpack = Character->Jetpack.Value();
    Vector2 stick = Input->Raw().Value();
    if (!jetpack || !jetpack->Tick(deltaTime) || stick.Y <= DeadZone) {
        NextState = Factory->GetIdle();
        return;
    }
    SetLookDirection(InputDirection());
    Vector2 wantedVelocity(std::copysign(jetpack->HorizontalVelocity().Evaluate(std::abs(stick.X)), stick.X),
                           jetpack->VerticalVelocity().Evaluate(stick.Y));
    if (IsGround()) wantedVelocity.Y = std::max(0.0f, wantedVelocity.Y);
    _velocity = SmoothDamp(_velocity, wantedVelocity, _acceleration, jetpack->SmoothTime(), deltaTime);
    Physics->TargetVelocityRelative.Set(_velocity);
}

}  // namespace Quarro
