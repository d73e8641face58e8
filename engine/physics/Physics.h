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
    // The simulated collider that `Own` touched. In `ScenicPhysics`, it may be a copy of `Other`'s.
    const SimCollider& OtherSim;

    // The points where the two touch now. Fills the buffer and returns the used part of it.
    std::span<ContactPoint> Contacts(std::span<ContactPoint> buffer) const;
};

// The physics of a world's objects: `world.System<Physics>()`. Steps with the loop, moves the objects whose
// bodies moved, and tells components what touches them.
class Physics : public WorldSystem, public PhysicsWorld {
public:
    explicit Physics(World& world);

    // Whether physics is moving objects to where their bodies are. If an object moves at any other time, code
    // has moved it, and its body must follow.
    bool IsPlacingObjects() const { return _isPlacingObjects; }

protected:
    // Whether this body takes part in fixed steps. If not, it only follows its object.
    virtual bool TakesPartInSteps(const SimBody&) const { return true; }
    // The component to name when a touch of `sim` is reported; null if there is none.
    virtual Collider* ColliderToReport(const SimCollider& sim) const { return sim.Owner; }
    // The bodies that take part in fixed steps.
    const std::vector<Rigidbody*>& SteppedBodies() const { return _steppedBodies; }

private:
    friend class Collider;
    friend class Rigidbody;

    void SetTakesPartInSteps(Rigidbody& body, bool takesPart);
    void SortLater() { _isSorted = false; }
    // How long a kinematic body takes to catch up with an object that code has just moved. That is one step
    // or, after the frame's last step, the time from that step to the next frame. So a platform that code
    // moves in every frame travels evenly.
    float CatchUpSeconds() const;
    void RunFixedStep();
    // Places objects between their bodies' last two positions: at the previous one if `fraction` is 0, at the
    // current one if it is 1.
    void PlaceObjects(float fraction);
    void CallHooksOfBoth(const TouchChange& touch);

    // Sorted so that parents in the tree come before their children.
    std::vector<Rigidbody*> _steppedBodies;
    bool _isSorted = true;
    bool _isPlacingObjects = false;
    // True from the end of the frame's fixed steps until the frame has been drawn.
    bool _areStepsDone = false;
    Loop& _loop;
    Subscription _simulationSubscription;
    Subscription _placingSubscription;
    Subscription _afterDrawSubscription;
};

}  // namespace Engine
