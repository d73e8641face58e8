#pragma once

#include "engine/physics/Rigidbody.h"

#include <vector>

namespace Engine {

// A second physics, for what is only to be seen: nobody in that of the play meets it or moves otherwise for
// it. What stands still there is ground here, too, around whatever falls. While nothing does, it costs
// nothing.
class ScenicPhysics : public Physics {
public:
    explicit ScenicPhysics(World& world);

protected:
    // Only what falls.
    bool Moves(const SimBody& body) const override;
    // Also that of the ground.
    Collider* OwnerOf(const SimCollider& shape) const override;

private:
    struct Ground {
        Ref<Collider> Original;
        SimCollider* StandIn;
        // Its last touches are still to be told.
        bool IsGone = false;
    };

    void LayGround();
    void LayGroundAround(const SimCollider& falling);
    void FollowOriginals();
    bool IsGround(const Collider& original) const;

    Physics& _play;
    std::vector<Ground> _ground;
    Subscription _beforeStep;
};

// A body of the second physics, together with its colliders.
class ScenicBody : public ComponentOf<ScenicBody, Rigidbody> {
public:
    Physics& GetPhysics() const override { return GetWorld().System<ScenicPhysics>(); }
};

}  // namespace Engine
