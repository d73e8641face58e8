#pragma once

#include "engine/base/Vector2.h"
#include "game/app/values/DirectionEnum.h"

namespace Quarro {

// Notices when he pushes sideways and hangs there with nothing under his feet. It then lets go of that side
// for a moment, so that he comes free.
class StuckProcessor {
public:
    // What of the input counts in this step.
    DirectionEnum FixDirection(DirectionEnum input, Vector2 velocity, bool isGrounded, float deltaTime);

private:
    enum class Phase { Detection, Fix, Resting };

    void Enter(Phase phase);

    Phase _phase = Phase::Detection;
    // In this phase, or since it first looked as if he hung.
    float _timer = 0;
    DirectionEnum _previousSide = DirectionEnum::None;
};

}  // namespace Quarro
