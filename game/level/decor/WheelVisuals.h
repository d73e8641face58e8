#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Turns the picture of a wheel to match the movement of its body.
class WheelVisuals : public ComponentOf<WheelVisuals> {
public:
    static void Describe(Description<WheelVisuals>& fields);

    Ref<Rigidbody> Body;
    float Radius = 1;
    // From the wheel towards the ground.
    Vector2 ContactDir{0, -1};

    void OnFrame() override;
};

}  // namespace Quarro
