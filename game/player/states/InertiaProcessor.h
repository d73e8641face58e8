#pragma once

#include "engine/base/Vector2.h"
#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// Decides whether Pelko keeps flying sideways while no side is pressed. A swipe, that is a tap on a side
// right after a jump, sends him that way. Holding the side steers him, and letting go stops him.
class InertiaProcessor {
public:
    InertiaProcessor(float initialHoldTime, float initialSwipeTime, Vector2 velocity, DirectionEnum side,
                     NoInputBehaviourEnum behaviour);

    void Tick(float deltaTime, DirectionEnum side, Vector2 velocity);

    NoInputBehaviourEnum NoInputBehaviour;
    // Seconds for which the press still counts as a tap.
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
