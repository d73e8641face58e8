#pragma once

#include "game/level/bodies/PhysicsBody.h"

namespace Quarro {

// One that slides on its foot: Pelko. On the ground it gains speed by a limited amount each step, and pushes
// off from what moves below it.
class ManualPhysicsBody : public ComponentOf<ManualPhysicsBody, PhysicsBody> {
protected:
    // An axis under manual control keeps its speed.
    void ApplyVelocity(Vector2 impulse) override;
    void WriteVelocity() override;

private:
    // Who jumps beside stone with his middle free doesn't bump his head.
    void SlidePastCorner(Vector2 velocity);
};

}  // namespace Quarro
