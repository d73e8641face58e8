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

    // That of a body, or of what stands still without one.
    static Physics& Of(World& world, const Rigidbody* body);
    // Null for a collider that is no ground here.
    const SimCollider* StandInFor(const Collider& original) const;

private:
    friend class Rigidbody;

    struct Ground {
        Ref<Collider> Original;
        SimCollider* StandIn;
        // Its last touches are still to be told.
        bool IsGone = false;
    };

    void SetFalling(SimBody& body, bool isFalling);
    void LayGround();
    void LayGroundAround(const SimCollider& falling);
    void FollowOriginals();
    Collider* OwnerOf(const SimCollider& sim) const;
    void Tell(const Touch& touch);

    Physics& _play;
    std::vector<SimBody*> _falling;
    std::vector<Ground> _ground;
    Subscription _beforeStep;
};

// A body of the second physics, together with its colliders.
class ScenicBody : public ComponentOf<ScenicBody, Rigidbody> {};

}  // namespace Engine
