#include "game/player/states/InertiaProcessor.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

// In cells per second squared: only a wall stops him this abruptly.
constexpr float HitAcceleration = 30;

InertiaProcessor::InertiaProcessor(float tapTimeLeft, float maxTapTime, Vector2 velocity, DirectionEnum side,
                                   NoInputBehaviourEnum behaviour)
    : NoInputBehaviour(behaviour),
      _maxTapTime(maxTapTime),
      _tapDirection(side),
      _tapTimeLimit(tapTimeLeft),
      _previousVelocity(velocity.X) {}

void InertiaProcessor::Tick(float deltaTime, DirectionEnum side, Vector2 velocity) {
    _timer += deltaTime;
    bool isPressed = side != DirectionEnum::None;
    if (isPressed && _tapDirection == DirectionEnum::None && _timer < _tapTimeLimit) {
        _timer = 0;
        _tapDirection = side;
        _tapTimeLimit = _maxTapTime;
        _canBeTap = _canBeTap && _maxTapTime > 0;
    } else {
        _canBeTap = _canBeTap && side == _tapDirection && _timer < _tapTimeLimit;
    }
    if (isPressed && !_canBeTap) NoInputBehaviour = NoInputBehaviourEnum::Slowdown;
    bool hasHit = std::abs(velocity.X - _previousVelocity) / deltaTime > HitAcceleration;
    if (!isPressed && hasHit) NoInputBehaviour = NoInputBehaviourEnum::Slowdown;
    _previousVelocity = velocity.X;
}

float InertiaProcessor::HoldTimeLeft() const {
    return _canBeTap ? std::max(0.0f, _tapTimeLimit - _timer) : 0;
}

}  // namespace Quarro
