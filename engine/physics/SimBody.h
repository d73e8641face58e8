#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Matrix.h"
#include "engine/data/Description.h"

#include <vector>

class b2Body;
class b2Joint;

namespace Engine {

struct ColliderShape;
class PhysicsWorld;
class Rigidbody;
class SimCollider;

NAMED_ENUM(BodyTypeEnum, Dynamic, Kinematic, Static)

// Coordinates that the solver must not change.
NAMED_ENUM(BodyFreezeEnum, None = 0, X = 1, Y = 2, Position = 3, Rotation = 4, All = 7)

struct BodySettings {
    BodyTypeEnum BodyType = BodyTypeEnum::Dynamic;
    // If false, the body stands still, touches nothing and isn't found by queries.
    bool IsSimulated = true;
    // Zero and negative values are ignored.
    float Mass = 1;
    float Drag = 0;
    float AngularDrag = 0.05f;
    float GravityScale = 1;
    BodyFreezeEnum Freeze = BodyFreezeEnum::None;

    static void Describe(Description<BodySettings>& fields);
};

// A body in the simulation: a position and an angle, with any number of colliders. Created and removed by its
// world. Angles are in degrees, counter-clockwise; velocities in units and degrees per second.
class SimBody {
public:
    SimBody(const SimBody&) = delete;
    SimBody& operator=(const SimBody&) = delete;

    SimCollider& AddCollider(const ColliderShape& shape);
    const std::vector<SimCollider*>& Colliders() const { return _colliders; }
    PhysicsWorld& GetPhysicsWorld() const { return _world; }

    const BodySettings& Settings() const { return _settings; }
    void SetSettings(const BodySettings& settings);
    BodyTypeEnum Type() const { return _settings.BodyType; }
    bool IsSimulated() const { return _settings.IsSimulated; }

    Vector2 Position() const;
    float Angle() const;
    // The body's transform in the world: rotated and moved, never scaled.
    Matrix Pose() const;
    // Moves and turns the body at once, through anything in between. Joints to the world move with it if they
    // have `ConnectsInPlace`.
    void SetPose(Vector2 position, float angle);
    // Moves or turns the body during the next step, so that it pushes whatever is in the way.
    void MoveTo(Vector2 position);
    void RotateTo(float angle);

    // Right after the step that carries out a `MoveTo`, this is the velocity of that move.
    Vector2 Velocity() const;
    void SetVelocity(Vector2 velocity);
    float AngularVelocity() const;
    void SetAngularVelocity(float degreesPerSecond);

    // Forces last for one step, impulses act at once.
    void AddForce(Vector2 force);
    void AddTorque(float torque);
    void AddImpulse(Vector2 impulse);

    void Wake();

    // The component that this body belongs to, if any.
    Rigidbody* Owner = nullptr;

private:
    friend class PhysicsWorld;
    friend class SimCollider;
    friend class SimJoint;
    friend class TouchTable;

    SimBody(PhysicsWorld& world, const BodySettings& settings, Vector2 position, float angle);
    ~SimBody() = default;

    void ApplyMass();
    // Wakes the body and everything that touches it: a body asleep on top of it may have to fall.
    void WakeWithTouchingBodies();
    void ApplyFreeze();
    // `BeginMove` is called before the solver's step and turns a requested move into a velocity. `EndMove` is
    // called after the step and puts the body exactly on its target, unless it is dynamic and may have been
    // blocked.
    void BeginMove();
    void EndMove();

    PhysicsWorld& _world;
    b2Body* _solverBody = nullptr;
    std::vector<SimCollider*> _colliders;
    b2Joint* _freezeXJoint = nullptr;
    b2Joint* _freezeYJoint = nullptr;

    BodySettings _settings;
    bool _hasTargetPosition = false;
    bool _hasTargetAngle = false;
    bool _isInBodiesWithMove = false;
    bool _hasMoveVelocity = false;
    bool _hasTurnVelocity = false;
    Vector2 _targetPosition;
    float _targetAngle = 0;
    Vector2 _velocityBeforeMove;
    float _angularVelocityBeforeMove = 0;
};

constexpr bool Has(BodyFreezeEnum flags, BodyFreezeEnum flag) { return (int(flags) & int(flag)) != 0; }

}  // namespace Engine
