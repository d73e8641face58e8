#pragma once

#include "engine/flow/Subscription.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

// A collider touching another one, as seen by the first.
struct Collision {
    Collider& Own;
    Collider& Other;
    // The counterpart of `Other` in the physics world of `Own`.
    const SimCollider& OtherSim;

    // The points where the two touch now. Fills the buffer and returns the used part of it.
    std::span<ContactPoint> Contacts(std::span<ContactPoint> buffer) const;
};

// The physics of a world's objects: `world.System<Physics>()`. Steps with the loop, moves the objects whose
// bodies moved, and tells components what touches them.
class Physics : public WorldSystem, public PhysicsWorld {
public:
    explicit Physics(World& world);

    // Whether objects are being moved to their bodies, rather than the other way round.
    bool IsPlacing() const { return _isPlacing; }

protected:
    // Whether a body moves in steps. If not, it stays where its object is.
    virtual bool MovesInSteps(const SimBody&) const { return true; }
    // The collider to report when a shape touches something; null if there is none.
    virtual Collider* OwnerOf(const SimCollider& shape) const { return shape.Owner; }
    // The bodies that move in steps.
    const std::vector<Rigidbody*>& Rigidbodies() const { return _rigidbodies; }

private:
    friend class Collider;
    friend class Rigidbody;

    void List(Rigidbody& body, bool isListed);
    void SortLater() { _isSorted = false; }
    // How long a body may take to reach its object's new place. If the object is moved every frame, the body
    // stays a frame behind it, as it would move unevenly otherwise.
    float SecondsToFollow() const;
    void Advance();
    // Puts objects `part` of the way between their bodies' last two places; 1 is where the bodies are now.
    void PlaceObjects(float part);
    void CallHooks(const Touch& touch);

    // Sorted so that parents in the tree come before their children.
    std::vector<Rigidbody*> _rigidbodies;
    bool _isSorted = true;
    bool _isPlacing = false;
    // This frame's fixed steps are done.
    bool _areStepsDone = false;
    Loop& _loop;
    Subscription _solve;
    Subscription _afterFixedSteps;
    Subscription _afterDraw;
};

}  // namespace Engine
