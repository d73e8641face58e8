#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Makes an object a physics body, together with all colliders on it and below it, down to the next body.
// Between two fixed steps, the object is shown on its way from one to the other.
//
// Moving or turning the object from code takes the body along; unchanged coordinates stay the body's own. A
// kinematic body travels there within a frame, so that it carries what stands on it and pushes what is in the
// way. Moved more than a cell in one go, or before its first step, it jumps there like all others.
class Rigidbody : public ComponentOf<Rigidbody> {
public:
    const BodySettings& Settings() const { return _settings; }
    void SetSettings(const BodySettings& settings);
    bool IsKinematic() const { return _settings.BodyType == BodyTypeEnum::Kinematic; }
    void SetKinematic(bool isKinematic);
    void SetSimulated(bool isSimulated);
    // Ignores zero and negative values.
    void SetMass(float mass);
    void SetDrag(float drag);

    // Where the body is. The object may be shown a little behind.
    Vector2 Position() { return Sim().Position(); }
    float Rotation() { return Sim().Angle(); }
    Vector2 Velocity() { return Sim().Velocity(); }
    void SetVelocity(Vector2 velocity) { Sim().SetVelocity(velocity); }
    float AngularVelocity() { return Sim().AngularVelocity(); }
    void SetAngularVelocity(float degreesPerSecond) { Sim().SetAngularVelocity(degreesPerSecond); }
    // Travels there within the next step, and pushes whatever is in the way.
    void MoveTo(Vector2 position);
    void RotateTo(float degrees);
    // Forces last for one step, impulses act at once.
    void AddForce(Vector2 force) { Sim().AddForce(force); }
    void AddTorque(float torque) { Sim().AddTorque(torque); }
    void AddImpulse(Vector2 impulse) { Sim().AddImpulse(impulse); }

    // The points where it touches something solid now. Fills the buffer and returns the used part of it.
    std::span<ContactPoint> Contacts(std::span<ContactPoint> buffer) {
        return Sim().World().Contacts(Sim(), buffer);
    }

    // Its counterpart in the simulation. Only for an object that is in a world.
    SimBody& Sim();
    // The physics in which it moves, together with its colliders.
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
    Place ObjectPlace() const;
    void FollowObject();
    void Travel();
    void TakeStep();
    void PlaceObject(float part);

    BodySettings _settings;
    SimBody* _sim = nullptr;
    Physics* _physics = nullptr;
    // Where the body was before the last step.
    Place _before;
    // Where it is now; while it follows its object, where it is going.
    Place _now;
    // Where the object was last shown.
    Place _shown;
    // Time left until a kinematic body reaches its object, which waits there.
    float _secondsLeft = 0;
    bool _isMoving = false;
    bool _isTurning = false;
    // Its physics moves it in steps.
    bool _isListed = false;
    // It hasn't taken a step since it was enabled.
    bool _isNew = true;
    // An object above has moved this one along.
    bool _wasDragged = false;
};

}  // namespace Engine
