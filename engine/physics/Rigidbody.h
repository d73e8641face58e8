#pragma once

#include "engine/data/Description.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Makes its object a physics body, with the shapes of all colliders on the object and its descendants, except
// those that belong to a descendant's own body. Most frames fall between two fixed steps, so the object is
// drawn between the body's last two positions.
//
// When code moves or turns the object, the body jumps there at once. It only takes over the coordinates that
// have changed, so code can turn an object while its body flies on.
//
// A kinematic body instead travels to its object within about a frame, so that it carries whatever stands on
// it and pushes whatever is in the way. It only jumps if its object is a unit or more away, or if the body
// isn't simulated or hasn't taken a step since it was enabled.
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

    // The state of the body itself. Its object may be drawn a little behind.
    Vector2 Position() { return Sim().Position(); }
    float Rotation() { return Sim().Angle(); }
    Vector2 Velocity() { return Sim().Velocity(); }
    void SetVelocity(Vector2 velocity) { Sim().SetVelocity(velocity); }
    float AngularVelocity() { return Sim().AngularVelocity(); }
    void SetAngularVelocity(float degreesPerSecond) { Sim().SetAngularVelocity(degreesPerSecond); }
    // Moves or turns the body during the next step, so that it pushes whatever is in the way.
    void MoveTo(Vector2 position);
    void RotateTo(float degrees);
    // Forces last for one step, impulses act at once.
    void AddForce(Vector2 force) { Sim().AddForce(force); }
    void AddTorque(float torque) { Sim().AddTorque(torque); }
    void AddImpulse(Vector2 impulse) { Sim().AddImpulse(impulse); }

    // The points where the body touches something solid now. Fills the buffer and returns the used part.
    std::span<ContactPoint> Contacts(std::span<ContactPoint> buffer) {
        return Sim().GetPhysicsWorld().Contacts(Sim(), buffer);
    }

    // The body's counterpart in the simulation, created on the first call. Throws if the object isn't in a
    // world.
    SimBody& Sim();
    // The physics world that the body and its colliders belong to.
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

    struct Pose {
        Vector2 Position;
        float Angle = 0;
        bool operator==(const Pose&) const = default;
    };

    void ApplySettings();
    Pose ObjectPose() const;
    void FollowObject();
    void BeginStep();
    void EndStep();
    void PlaceObject(float fraction);

    BodySettings _settings;
    SimBody* _sim = nullptr;
    Physics* _physics = nullptr;
    // The object is drawn between these two: where the body was before the last step, and where it is now.
    // While a kinematic body travels to its object, both are the place that it travels to.
    Pose _drawFromPose;
    Pose _drawToPose;
    // The object's pose as this component last set or read it. If the object is elsewhere now, code has
    // moved it.
    Pose _syncedObjectPose;
    // Seconds until a kinematic body reaches its object, which code has already moved.
    float _catchUpSecondsLeft = 0;
    bool _isFollowingPosition = false;
    bool _isFollowingAngle = false;
    // Whether the body takes part in fixed steps: see `Physics::TakesPartInSteps`.
    bool _takesPartInSteps = false;
    // The body hasn't taken a step since it was enabled.
    bool _awaitsFirstStep = true;
    // The object was moved along with a parent, while `Physics` placed objects.
    bool _wasMovedByParent = false;
};

}  // namespace Engine
