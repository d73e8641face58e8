#pragma once

#include "engine/base/Vector2.h"
#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// Detects when Pelko is stuck to a wall, pushing sideways with nothing under his feet. It then ignores left
// and right for a moment, so that he comes free.
class StuckProcessor {
public:
    // Returns the input, without left and right while he is being freed.
    DirectionEnum FixDirection(DirectionEnum input, Vector2 velocity, bool isGrounded, float deltaTime);

private:
    // `Cooldown`: he is still stuck after a `Fix`. Input is left alone for a moment before the next attempt.
    enum class Phase { Detection, Fix, Cooldown };

    void Enter(Phase phase);

    Phase _phase = Phase::Detection;
    // Seconds in this phase; during `Detection`, seconds for which he has looked stuck.
    float _phaseSeconds = 0;
    DirectionEnum _previousSide = DirectionEnum::None;
};

}  // namespace Quarro
