#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Matrix.h"

#include <vector>

class b2Body;
class b2Joint;

namespace Engine {

struct ColliderShape;
class PhysicsWorld;
class Rigidbody;
class SimCollider;

NAMED_ENUM(BodyTypeEnum, Dynamic, Kinematic, Static)

// Coordinates that the solver may not change.
NAMED_ENUM(BodyFreezeEnum, None = 0, X = 1, Y = 2, Position = 3, Rotation = 4, All = 7)

// A body as the simulation knows it: one frame with any number of colliders. Made and removed by its
// world. Angles are degrees, counter-clockwise; velocities are units and degrees a second.
class SimBody {
public:
    SimBody(const SimBody&) = delete;
    SimBody& operator=(const SimBody&) = delete;

    SimCollider& AddCollider(const ColliderShape& shape);
    const std::vector<SimCollider*>& Colliders() const { return _colliders; }
    PhysicsWorld& World() const { return _world; }

    BodyTypeEnum Type() const { return _type; }
    void SetType(BodyTypeEnum type);
    // A body that is not simulated stands still, touches nothing and is found by no query.
    bool IsSimulated() const { return _isSimulated; }
    void SetSimulated(bool isSimulated);

    Vector2 Position() const;
    float Angle() const;
    // The body's frame in the world: turned and moved, never scaled.
    Matrix Pose() const;
    // Puts the body there at once, through whatever is between. Where it is tied to the world goes along.
    void SetPose(Vector2 position, float angle);
    // Travels there within the next step and pushes what is in the way.
    void MoveTo(Vector2 position);
    void RotateTo(float angle);

    // After a MoveTo this is the velocity of that move, until the next step.
    Vector2 Velocity() const;
    void SetVelocity(Vector2 velocity);
    float AngularVelocity() const;
    void SetAngularVelocity(float degreesPerSecond);

    // Forces last for one step, impulses work at once.
    void AddForce(Vector2 force);
    void AddTorque(float torque);
    void AddImpulse(Vector2 impulse);

    // 1 unless set. Zero and less mean "never set" and change nothing.
    float Mass() const { return _mass; }
    void SetMass(float mass);
    float Drag() const { return _drag; }
    void SetDrag(float drag);
    float AngularDrag() const { return _angularDrag; }
    void SetAngularDrag(float drag);
    float GravityScale() const { return _gravityScale; }
    void SetGravityScale(float scale);
    BodyFreezeEnum Freeze() const { return _freeze; }
    void SetFreeze(BodyFreezeEnum freeze);

    void Wake();

    // The component that this body belongs to, if any.
    Rigidbody* Owner = nullptr;

private:
    friend class PhysicsWorld;
    friend class SimCollider;
    friend class SimJoint;
    friend class TouchTable;

    SimBody(PhysicsWorld& world, BodyTypeEnum type, Vector2 position, float angle);
    ~SimBody() = default;

    void ApplyMass();
    // Together with all that touches it: what slept on it may have to fall.
    void WakeAround();
    void ApplyFreeze();
    // Around the solver's step: turns wanted moves into velocities, and lands exactly on the target.
    void BeginMove();
    void EndMove();

    PhysicsWorld& _world;
    b2Body* _body = nullptr;
    std::vector<SimCollider*> _colliders;
    b2Joint* _freezeX = nullptr;
    b2Joint* _freezeY = nullptr;

    BodyTypeEnum _type;
    BodyFreezeEnum _freeze = BodyFreezeEnum::None;
    bool _isSimulated = true;
    bool _wantsMove = false;
    bool _wantsTurn = false;
    bool _isListedAsMover = false;
    bool _hasMoveVelocity = false;
    bool _hasTurnVelocity = false;
    float _mass = 1;
    float _drag = 0;
    float _angularDrag = 0;
    float _gravityScale = 1;
    Vector2 _moveTarget;
    float _turnTarget = 0;
    Vector2 _velocityBeforeMove;
    float _turnBeforeMove = 0;
};

constexpr bool Has(BodyFreezeEnum flags, BodyFreezeEnum flag) { return (int(flags) & int(flag)) != 0; }

}  // namespace Engine
