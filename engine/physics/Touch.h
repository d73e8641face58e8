#pragma once

#include "engine/base/Vector2.h"

namespace Engine {

class SimCollider;

// Two colliders that began or ceased to touch. A pair with a trigger has no contact points.
struct Touch {
    SimCollider& First;
    SimCollider& Second;
    bool IsTrigger = false;
    bool IsEnter = false;
};

// Where a collider touches another one.
struct ContactPoint {
    Vector2 Point;
    // Out of the other's surface: for what stands on the ground it points up.
    Vector2 Normal;
    SimCollider* Other = nullptr;
};

}  // namespace Engine
