#include "game/player/states/InertiaProcessor.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

// In cells per second squared: only a wall stops him this abruptly.
constexpr float WallHitAcceleration = 30;

InertiaProcessor::InertiaProcessor(float sideTapSecondsLeft, float maxTapTime, Vector2 velocity,
                                   DirectionEnum side, NoInputBehaviourEnum behaviour)
    : NoInputBehaviour(behaviour),
      _maxTapTime(maxTapTime),
      _tapDirection(side),
      _tapTimeLimit(sideTapSecondsLeft),
      _previousVelocityX(velocity.X) {}

void InertiaProcessor::Tick(float deltaTime, DirectionEnum side, Vector2 velocity) {
    _elapsedSeconds += deltaTime;
    bool isPressed = side != DirectionEnum::None;
    if (isPressed && _tapDirection == DirectionEnum::None && _elapsedSeconds < _tapTimeLimit) {
        _elapsedSeconds = 0;
        _tapDirection = side;
        _tapTimeLimit = _maxTapTime;
        _mayBecomeTap = _mayBecomeTap && _maxTapTime > 0;
    } else {
        _mayBecomeTap = _mayBecomeTap && side == _tapDirection && _elapsedSeconds < _tapTimeLimit;
    }
    if (isPressed && !_mayBecomeTap) NoInputBehaviour = NoInputBehaviourEnum::Slowdown;
    bool hasHitWall = std::abs(velocity.X - _previousVelocityX) / deltaTime > WallHitAcceleration;
    if (!isPressed && hasHitWall) NoInputBehaviour = NoInputBehaviourEnum::Slowdown;
    _previousVelocityX = velocity.X;
}

float InertiaProcessor::HoldTimeLeft() const {
    return _mayBecomeTap ? std::max(0.0f, _tapTimeLimit - _elapsedSeconds) : 0;
}

}  // namespace Quarro
