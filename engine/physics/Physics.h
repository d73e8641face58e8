#pragma once

#include "engine/flow/Subscription.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

// A touch between two colliders, as seen by `Own`.
struct Collision {
    Collider& Own;
    Collider& Other;
    // The counterpart of `Other` in the simulation of `Own`. In `ScenicPhysics`, it may be a copy.
    const SimCollider& OtherSim;

    // The points where the two touch now. Fills the buffer and returns the used part of it.
    std::span<ContactPoint> Contacts(std::span<ContactPoint> buffer) const;
};

// The physics of a world's objects: `world.System<Physics>()`. Steps with the loop, moves the objects whose
// bodies moved, and tells components what touches them.
class Physics : public WorldSystem, public PhysicsWorld {
public:
    explicit Physics(World& world);

    // Whether objects are being moved to their bodies right now. At any other time, moving an object moves
    // its body.
    bool IsPlacing() const { return _isPlacing; }

protected:
    // Whether the fixed steps move a body. If not, the body only follows its object.
    virtual bool MovesInSteps(const SimBody&) const { return true; }
    // The component to report when `shape` touches something; null if there is none.
    virtual Collider* OwnerOf(const SimCollider& shape) const { return shape.Owner; }
    // The bodies that the fixed steps move.
    const std::vector<Rigidbody*>& Rigidbodies() const { return _rigidbodies; }

private:
    friend class Collider;
    friend class Rigidbody;

    void SetMovesInSteps(Rigidbody& body, bool movesInSteps);
    void SortLater() { _isSorted = false; }
    // How many seconds a kinematic body takes to reach its object once code has moved the object: one step,
    // or about a frame if the frame's steps are already done. This way, a platform that code moves in every
    // frame moves evenly.
    float SecondsToFollow() const;
    void Advance();
    // Places objects between their bodies' last two positions: at the previous one if `fraction` is 0, at the
    // current one if it is 1.
    void PlaceObjects(float fraction);
    void CallHooks(const Touch& touch);

    // Sorted so that parents in the tree come before their children.
    std::vector<Rigidbody*> _rigidbodies;
    bool _isSorted = true;
    bool _isPlacing = false;
    // Whether the frame's fixed steps are done, but the frame hasn't been drawn yet.
    bool _areStepsDone = false;
    Loop& _loop;
    Subscription _solve;
    Subscription _afterFixedSteps;
    Subscription _afterDraw;
};

}  // namespace Engine
