#pragma once

#include "engine/base/Vector2.h"

namespace Engine {

class SimCollider;

// Two colliders that began to touch (`IsEnter`) or stopped touching. If one is a trigger (`IsTrigger`), there
// are no `ContactPoint`s between them.
struct TouchChange {
    SimCollider& First;
    SimCollider& Second;
    bool IsTrigger = false;
    bool IsEnter = false;
};

// Where a collider touches another one.
struct ContactPoint {
    Vector2 Point;
    // The direction out of the other collider: up, for something that stands on the ground.
    Vector2 Normal;
    SimCollider* Other = nullptr;
};

}  // namespace Engine
