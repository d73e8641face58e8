#pragma once

#include "game/mechanics/enemies/BotIOModel.h"

#include <cmath>

namespace Quarro {

// Frees a walker who has stopped falling without finding ground, for instance on a corner.
class WalkerStuckProcessor {
public:
    // Returns whether he should fall through whatever holds him.
    bool Tick(const BotIOModel& model, float deltaTime) {
        constexpr float MinFallingSeconds = 0.3f, SamplePeriod = 0.1f, MaxStillDrop = 0.03f;
        if (model.ControlMode != ControlModeEnum::Physics) {
            *this = {};
            return false;
        }
        _fallingSeconds += deltaTime;
        _secondsUntilSample -= deltaTime;
        if (_secondsUntilSample > 0) return _mustFallThrough;
        _secondsUntilSample += SamplePeriod;
        const bool isStill =
            std::abs(model.Position.Y - std::exchange(_lastHeight, model.Position.Y)) < MaxStillDrop;
        return _mustFallThrough = !_mustFallThrough && isStill && _fallingSeconds >= MinFallingSeconds;
    }

private:
    float _fallingSeconds = 0;
    float _secondsUntilSample = 0;
    float _lastHeight = HUGE_VALF;
    bool _mustFallThrough = false;
};

}  // namespace Quarro
