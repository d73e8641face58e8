#pragma once

#include "engine/physics/Rigidbody.h"

#include <vector>

namespace Engine {

// A second physics world, for scenery that falls. It never affects the game's own physics: the scenery lands
// on copies of the game's static colliders. While nothing falls, it costs nothing.
class ScenicPhysics : public Physics {
public:
    explicit ScenicPhysics(World& world);

protected:
    // True only for bodies that can fall: dynamic and simulated.
    bool TakesPartInSteps(const SimBody& body) const override;
    // For a copy of the game's ground, returns the original collider.
    Collider* ColliderToReport(const SimCollider& sim) const override;

private:
    struct Ground {
        Ref<Collider> Original;
        SimCollider* Copy;
        // The copy has been removed, but its last touches haven't been reported yet.
        bool IsRemoved = false;
    };

    void UpdateGround();
    void CopyGroundAround(const SimCollider& fallingCollider);
    void UpdateCopies();
    bool IsCopied(const Collider& original) const;

    Physics& _gamePhysics;
    std::vector<Ground> _copiedGround;
    Subscription _fixedStepSubscription;
};

// A `Rigidbody` that moves in `ScenicPhysics`, together with its colliders.
class ScenicBody : public ComponentOf<ScenicBody, Rigidbody> {
public:
    Physics& GetPhysics() const override { return GetWorld().System<ScenicPhysics>(); }
};

}  // namespace Engine
