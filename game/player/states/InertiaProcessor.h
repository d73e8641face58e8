#pragma once

#include "engine/base/Vector2.h"
#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// Decides whether he flies on by himself while no side is pressed. A tap on a side right after a jump, a
// swipe, sends him that way; whoever holds the side steers, and stops him by letting go.
class InertiaProcessor {
public:
    InertiaProcessor(float initialHoldTime, float initialSwipeTime, Vector2 velocity, DirectionEnum side,
                     NoInputBehaviourEnum behaviour);

    void Tick(float deltaTime, DirectionEnum side, Vector2 velocity);

    NoInputBehaviourEnum NoInputBehaviour;
    // Seconds in which the press still counts as a tap.
    float HoldTimeLeft() const;

private:
    float _initialSwipeTime;
    float _timer = 0;
    DirectionEnum _initialDirection;
    bool _isInitialHold = true;
    float _allowedDuration;
    float _previousVelocity;
};

}  // namespace Quarro
