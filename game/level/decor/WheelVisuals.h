#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/Namespaces.h"

namespace Quarro {

// Turns a wheel as fast as its body moves.
class WheelVisuals : public ComponentOf<WheelVisuals> {
public:
    static void Describe(Description<WheelVisuals>& fields);

    Ref<Rigidbody> Body;
    float Radius = 1;
    // The direction of the ground that it rolls on.
    Vector2 ContactDir{0, -1};

    void OnFrame() override;
};

}  // namespace Quarro
