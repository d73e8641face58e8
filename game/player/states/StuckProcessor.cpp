#include "game/player/states/StuckProcessor.h"

#include "engine/base/Log.h"

#include <cmath>

namespace Quarro {

namespace {

constexpr float MinVerticalVelocity = 0.2f;
// These three are in seconds.
constexpr float StuckDetectionPeriod = 0.1f;
constexpr float MaxFixDuration = 0.1f;
constexpr float RestPeriod = 0.3f;

}  // namespace

DirectionEnum StuckProcessor::FixDirection(DirectionEnum input, Vector2 velocity, bool isGrounded,
                                           float deltaTime) {
    DirectionEnum side = ToSideMoveDirection(input);
    bool looksStuck = side != DirectionEnum::None && side == _previousSide && !isGrounded &&
                      std::abs(velocity.Y) <= MinVerticalVelocity;
    _previousSide = side;
    bool ignoresSides = false;
    switch (_phase) {
        case Phase::Detection:
            _phaseSeconds = looksStuck ? _phaseSeconds + deltaTime : 0;
            ignoresSides = _phaseSeconds >= StuckDetectionPeriod;
            if (ignoresSides) Enter(Phase::Fix);
            break;
        case Phase::Fix:
            _phaseSeconds += deltaTime;
            ignoresSides = looksStuck && _phaseSeconds < MaxFixDuration;
            if (!ignoresSides) Enter(looksStuck ? Phase::Cooldown : Phase::Detection);
            break;
        case Phase::Cooldown:
            _phaseSeconds += deltaTime;
            if (_phaseSeconds >= RestPeriod) Enter(Phase::Detection);
            break;
    }
    constexpr DirectionEnum Vertical = DirectionEnum::Up | DirectionEnum::Down;
    return ignoresSides ? input & Vertical : input;
}

void StuckProcessor::Enter(Phase phase) {
    _phase = phase;
    _phaseSeconds = 0;
    if (phase == Phase::Fix) Log::Warning("A player got stuck! Correcting input.");
}

}  // namespace Quarro
