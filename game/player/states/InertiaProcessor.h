#pragma once

#include "engine/base/Vector2.h"
#include "game/player/states/CharacterBaseState.h"

namespace Quarro {

// Decides whether Pelko keeps flying sideways while neither left nor right is pressed. After a jump he does,
// until he hits a wall or the player presses a side. A short tap right after take-off is an exception: he
// flies on in the direction of the tap.
class InertiaProcessor {
public:
    // `sideTapSecondsLeft`: seconds left to begin a tap or, if a side is already pressed, to release it.
    // `maxTapTime`: the most seconds that a tap can last if it begins later.
    InertiaProcessor(float sideTapSecondsLeft, float maxTapTime, Vector2 velocity, DirectionEnum side,
                     NoInputBehaviourEnum behaviour);

    void Tick(float deltaTime, DirectionEnum side, Vector2 velocity);

    NoInputBehaviourEnum NoInputBehaviour;
    // Seconds left to begin a tap or, while a side is pressed, to end it. 0 if it is too late.
    float HoldTimeLeft() const;

private:
    float _maxTapTime;
    // Seconds since construction or, once a tap has begun, since then.
    float _elapsedSeconds = 0;
    DirectionEnum _tapDirection;
    bool _mayBecomeTap = true;
    // Once `_elapsedSeconds` reaches this, it is too late to begin a tap or, while a side is pressed, to end
    // it.
    float _tapTimeLimit;
    float _previousVelocityX;
};

}  // namespace Quarro
