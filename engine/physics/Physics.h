#pragma once

#include "engine/flow/Subscription.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/World.h"

#include <vector>

namespace Engine {

// Where a collider touches another one, as seen by the first.
struct Collision {
    Collider& Own;
    Collider& Other;
    // The other one's, in the first one's world.
    const SimCollider& OtherSim;

    // Fills the buffer and returns the used part of it.
    std::span<ContactPoint> Contacts(std::span<ContactPoint> buffer) const;
};

// The physics of a world's objects: `world.System<Physics>()`. Steps with the loop, moves the objects whose
// bodies moved, and tells components who touches them.
class Physics : public WorldSystem, public PhysicsWorld {
public:
    explicit Physics(World& world);

    // Whether objects are being moved after their bodies, not the other way round.
    bool IsPlacing() const { return _isPlacing; }

protected:
    // Whether a body takes steps. One that doesn't is where its object is put.
    virtual bool Moves(const SimBody&) const { return true; }
    // Whose touches those of a shape are; null if they are nobody's.
    virtual Collider* OwnerOf(const SimCollider& shape) const { return shape.Owner; }
    // Those that take steps.
    const std::vector<Rigidbody*>& Rigidbodies() const { return _rigidbodies; }

private:
    friend class Collider;
    friend class Rigidbody;

    void List(Rigidbody& body, bool isListed);
    void SortLater() { _isSorted = false; }
    // How long a body may take to where its object is put now: what is moved by the frame goes on evenly only
    // if its body is a frame behind.
    float SecondsToFollow() const;
    void Advance();
    // Puts the objects where their bodies are, or are seen `part` of a step after the one before the last.
    void PlaceObjects(float part);
    void Tell(const Touch& touch);

    // Those above in the tree before those below.
    std::vector<Rigidbody*> _rigidbodies;
    bool _isSorted = true;
    bool _isPlacing = false;
    // Fixed steps are done for this frame.
    bool _isBetween = false;
    Loop& _loop;
    Subscription _solve;
    Subscription _between;
    Subscription _afterDraw;
};

}  // namespace Engine
