#pragma once

#include "engine/base/Vector2.h"
#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// Decides whether Pelko keeps flying sideways while no side is pressed. After a short tap on a side, right
// after a jump, he flies on that way. After a longer press, he stops when it is released.
class InertiaProcessor {
public:
    InertiaProcessor(float initialHoldTime, float initialSwipeTime, Vector2 velocity, DirectionEnum side,
                     NoInputBehaviourEnum behaviour);

    void Tick(float deltaTime, DirectionEnum side, Vector2 velocity);

    NoInputBehaviourEnum NoInputBehaviour;
    // Seconds left to begin a tap or, while a side is pressed, to end it. 0 if it is too late.
    float HoldTimeLeft() const;

private:
    float _initialSwipeTime;
    float _timer = 0;
    DirectionEnum _initialDirection;
    bool _canBeTap = true;
    float _tapTimeLimit;
    float _previousVelocity;
};

}  // namespace Quarro
