#pragma once

#include "game/level/bodies/PhysicsBody.h"

namespace Quarro {

// A body that slides on its foot: Pelko. While he is steered sideways, his speed changes by a limited amount
// each step, and he pushes off from whatever moves below him.
class ManualPhysicsBody : public ComponentOf<ManualPhysicsBody, PhysicsBody> {
protected:
    // An axis under manual control keeps its speed.
    void ApplyVelocity(Vector2 impulse) override;
    void WriteVelocity() override;

private:
    // Moves Pelko aside, so that he doesn't bump his head on a corner that his middle is clear of.
    void SlidePastCorner(Vector2 velocity);
};

}  // namespace Quarro
