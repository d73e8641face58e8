#include "game/player/states/CharacterSideJumpState.h"

namespace Quarro {

void CharacterSideJumpState::EnterState() {
    TakeControl({});
    Vector2 velocity = Settings.SideJumpVelocity;
    Physics->ApplyVelocity.Execute({_side == DirectionEnum::Right ? velocity.X : -velocity.X, velocity.Y});
    SetLookDirection(_side);
    SkipTick = true;
}

void CharacterSideJumpState::FixedTick(float) {
    // `CheckFalling` expects the length of a fixed step. 0.2 seconds is longer, which makes it wait until he
    // drops faster.
    if (MeasuredVelocity().Y > 0.1f || CheckFalling(0.2f, false, false, 0) || !IsGround()) return;
    NextState = InputSide() != DirectionEnum::None ? Factory->GetRunning() : Factory->GetIdle();
}

}  // namespace Quarro
