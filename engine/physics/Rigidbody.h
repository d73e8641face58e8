#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Makes an object a body: it moves as physics will, together with all colliders on it and below it, up to
// the next body. Between two fixed steps the object is shown on its way from one to the other.
//
// Moving or turning the object by hand takes the body along, and leaves it whatever was not changed. A
// kinematic one travels there within a frame, so that it carries what stands on it and pushes what is in the
// way; moved farther than a cell at once, or before its first step, it is simply there, like all others.
class Rigidbody : public ComponentOf<Rigidbody> {
public:
    const BodySettings& Settings() const { return _settings; }
    void SetSettings(const BodySettings& settings);
    bool IsKinematic() const { return _settings.BodyType == BodyTypeEnum::Kinematic; }
    void SetKinematic(bool isKinematic);
    void SetSimulated(bool isSimulated);
    // Zero and less change nothing.
    void SetMass(float mass);
    void SetDrag(float drag);

    // Where the body is. The object may be shown a little behind.
    Vector2 Position() { return Sim().Position(); }
    float Rotation() { return Sim().Angle(); }
    Vector2 Velocity() { return Sim().Velocity(); }
    void SetVelocity(Vector2 velocity) { Sim().SetVelocity(velocity); }
    float AngularVelocity() { return Sim().AngularVelocity(); }
    void SetAngularVelocity(float degreesPerSecond) { Sim().SetAngularVelocity(degreesPerSecond); }
    // Travel there within the next step and push what is in the way.
    void MoveTo(Vector2 position);
    void RotateTo(float degrees);
    // Forces last for one step, impulses work at once.
    void AddForce(Vector2 force) { Sim().AddForce(force); }
    void AddTorque(float torque) { Sim().AddTorque(torque); }
    void AddImpulse(Vector2 impulse) { Sim().AddImpulse(impulse); }

    // Where it touches something solid now. Fills the buffer and returns the used part of it.
    std::span<ContactPoint> Contacts(std::span<ContactPoint> buffer) {
        return Sim().World().Contacts(Sim(), buffer);
    }

    // The simulation's side of it. Only for an object that is in a world.
    SimBody& Sim();
    // In which it moves, together with its colliders.
    virtual Physics& GetPhysics() const { return GetWorld().System<Physics>(); }

    static void Describe(Description<Rigidbody>& fields);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnTransformChanged() override;
    void OnParentChanged() override;

private:
    friend class Physics;

    struct Place {
        Vector2 Position;
        float Angle = 0;
        bool operator==(const Place&) const = default;
    };

    void Apply();
    Place OfObject() const;
    void FollowObject();
    void Travel();
    void TakeStep();
    void PlaceObject(float part);

    BodySettings _settings;
    SimBody* _sim = nullptr;
    Physics* _physics = nullptr;
    // The last two steps, and where the object was put after the body.
    Place _before;
    Place _now;
    Place _shown;
    // Until a kinematic body is where its object was put. The object stays there.
    float _secondsLeft = 0;
    bool _isMoving = false;
    bool _isTurning = false;
    // Its physics moves it on.
    bool _isListed = false;
    // It hasn't taken a step since it was switched on.
    bool _isNew = true;
    // An object above has moved this one along.
    bool _wasDragged = false;
};

}  // namespace Engine
