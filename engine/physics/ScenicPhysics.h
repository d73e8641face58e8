#pragma once

#include "engine/physics/Rigidbody.h"

#include <vector>

namespace Engine {

// A second physics world, for scenery: nothing in the game's own physics touches it or moves differently
// because of it. Static colliders of the game are ground here, too, around anything that falls. While nothing
// falls, it costs nothing.
class ScenicPhysics : public Physics {
public:
    explicit ScenicPhysics(World& world);

protected:
    // Only bodies that fall.
    bool MovesInSteps(const SimBody& body) const override;
    // Also finds the original of a piece of ground.
    Collider* OwnerOf(const SimCollider& shape) const override;

private:
    struct Ground {
        Ref<Collider> Original;
        SimCollider* StandIn;
        // Removed, but its last touches haven't been reported yet.
        bool IsGone = false;
    };

    void LayGround();
    void LayGroundAround(const SimCollider& falling);
    void FollowOriginals();
    bool IsGround(const Collider& original) const;

    Physics& _gamePhysics;
    std::vector<Ground> _ground;
    Subscription _beforeStep;
};

// A body in this second world, together with its colliders.
class ScenicBody : public ComponentOf<ScenicBody, Rigidbody> {
public:
    Physics& GetPhysics() const override { return GetWorld().System<ScenicPhysics>(); }
};

}  // namespace Engine
