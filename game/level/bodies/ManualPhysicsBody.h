#pragma once

#include "game/level/bodies/PhysicsBody.h"

namespace Quarro {

// Pelko's body, which slides over the ground. While he is steered sideways, his speed changes by a limited
// amount in each step, and he pushes moving ground below him the opposite way.
class ManualPhysicsBody : public ComponentOf<ManualPhysicsBody, PhysicsBody> {
protected:
    // Has no effect along axes under manual control.
    void ApplyVelocity(Vector2 newVelocity) override;
    void WriteVelocity() override;

private:
    // Moves Pelko aside if only one side of his head would hit a ceiling, so that he rises past its corner.
    void SlidePastCorner(Vector2 velocity);
};

}  // namespace Quarro
