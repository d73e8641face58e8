/*
 * Wraps a Box2D body, converting between degrees and the solver's radians and keeping its own copy
 * of the settings. A requested move is stored as a target, turned into a velocity by `BeginMove`
 * before the solver's step and finished by `EndMove` after it. The solver's gravity scale and
 * damping are changed during a move, so `_settings` holds the values to restore. Mass and frozen
 * axes are derived state: `ApplyMass` and `ApplyFreeze` must run again after changes that upset
 * them.
 */
#include "engine/physics/SimBody.h"

#include "engine/data/Describe.h"
#include "engine/physics/Box2D.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/SimCollider.h"

#include <utility>

namespace Engine {

namespace {

b2BodyType ToBox2D(BodyTypeEnum type) {
    switch (type) {
        case BodyTypeEnum::Dynamic:
            return b2_dynamicBody;
        case BodyTypeEnum::Kinematic:
            return b2_kinematicBody;
        default:
            return b2_staticBody;
    }
}

}  // namespace

void BodySettings::Describe(Description<BodySettings>& fields) {
    fields.Add("BodyType", &BodySettings::BodyType)
        .Add("IsSimulated", &BodySettings::IsSimulated)
        .Add("Mass", &BodySettings::Mass)
        .Add("Drag", &BodySettings::Drag)
        .Add("AngularDrag", &BodySettings::AngularDrag)
        .Add("GravityScale", &BodySettings::GravityScale)
        .Add("Freeze", &BodySettings::Freeze);
}

SimBody::SimBody(PhysicsWorld& world, const BodySettings& settings, Vector2 position, float angle)
    : _world(world) {
    // With the type already in place, `SetSettings` below sees no change of type. It also skips
    // the mass if that equals the default, hence the separate `ApplyMass` before it.
    _settings.BodyType = settings.BodyType;
    b2BodyDef definition;
    definition.type = ToBox2D(settings.BodyType);
    definition.position = Engine::ToBox2D(position);
    definition.angle = angle / DegreesPerRadian;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    _solverBody = world._solver->CreateBody(&definition);
    ApplyMass();
    SetSettings(settings);
}

SimCollider& SimBody::AddCollider(const ColliderShape& shape) { return _world.AddCollider(*this, shape); }

void SimBody::SetSettings(const BodySettings& settings) {
    BodySettings previous = std::exchange(_settings, settings);
    // Written this way round, the test also rejects NaN. A body of mass 3 that is given -1 stays
    // at 3.
    if (!(settings.Mass > 0)) _settings.Mass = previous.Mass;
    bool hasNewType = settings.BodyType != previous.BodyType,
         hasNewFreeze = settings.Freeze != previous.Freeze;
    if (hasNewType) _solverBody->SetType(ToBox2D(settings.BodyType));
    // The solver's shapes have a skin only on bodies that can move, so build them again.
    if (hasNewType &&
        (settings.BodyType == BodyTypeEnum::Static || previous.BodyType == BodyTypeEnum::Static))
        for (SimCollider* collider : _colliders) collider->Reshape();
    if (hasNewFreeze) _solverBody->SetFixedRotation(Has(settings.Freeze, BodyFreezeEnum::Rotation));
    // Must follow `SetType` and `SetFixedRotation`, as both make the solver recalculate the mass
    // from the shapes. It comes before `ApplyFreeze`, which anchors its joints at the centre of
    // mass.
    if (hasNewType || hasNewFreeze || _settings.Mass != previous.Mass) ApplyMass();
    if (hasNewFreeze) ApplyFreeze();
    _solverBody->SetLinearDamping(settings.Drag);
    _solverBody->SetAngularDamping(settings.AngularDrag);
    _solverBody->SetGravityScale(settings.GravityScale);
    _solverBody->SetEnabled(settings.IsSimulated);
    // The solver doesn't wake a body for either change, so one that sleeps would ignore its new
    // gravity.
    if (settings.GravityScale != previous.GravityScale || (settings.IsSimulated && !previous.IsSimulated))
        Wake();
}

Vector2 SimBody::Position() const { return FromBox2D(_solverBody->GetPosition()); }
float SimBody::Angle() const { return _solverBody->GetAngle() * DegreesPerRadian; }

Matrix SimBody::Pose() const {
    const b2Transform& t = _solverBody->GetTransform();
    // The first two pairs are the images of the x and y axes. At 90 degrees they are (0, 1) and
    // (-1, 0).
    return {t.q.c, t.q.s, -t.q.s, t.q.c, t.p.x, t.p.y};
}

void SimBody::SetPose(Vector2 position, float angle) {
    Matrix oldPose = Pose();
    float turnDegrees = angle - Angle();
    // Only a coordinate that really changes cancels its pending move, so turning a body leaves an
    // earlier `MoveTo` in force.
    if (position != Position()) _hasTargetPosition = false;
    if (turnDegrees != 0) _hasTargetAngle = false;
    _solverBody->SetTransform(Engine::ToBox2D(position), angle / DegreesPerRadian);
    // The contact list still dates from the old place, so this reaches the bodies that rested on
    // this one there.
    WakeWithTouchingBodies();
    for (SimJoint* joint : _world._joints) joint->OnBodyPlaced(*this, oldPose, turnDegrees);
    // The joints hold the body on the line where they were created and would pull it back, so
    // create them anew here.
    if (_freezeXJoint || _freezeYJoint) ApplyFreeze();
}

void SimBody::WakeWithTouchingBodies() {
    _solverBody->SetAwake(true);
    for (b2ContactEdge* edge = _solverBody->GetContactList(); edge; edge = edge->next)
        edge->other->SetAwake(true);
}

// The target holds for one step. Another call before that step replaces it.
void SimBody::MoveTo(Vector2 position) {
    _hasTargetPosition = true;
    _targetPosition = position;
    _world.ScheduleMove(*this);
}

void SimBody::RotateTo(float angle) {
    _hasTargetAngle = true;
    _targetAngle = angle;
    _world.ScheduleMove(*this);
}

void SimBody::BeginMove() {
    constexpr float PerSecond = 1 / PhysicsWorld::StepSeconds;
    // A move's velocity stays readable after its step and is taken back only here, so this must
    // also run in the step after a move, even without a new target. Restoring comes first, so that
    // in a chain of moves the velocity saved below is the body's own and not that of the previous
    // move.
    if (_hasMoveVelocity) _solverBody->SetLinearVelocity(Engine::ToBox2D(_velocityBeforeMove));
    if (_hasTurnVelocity) _solverBody->SetAngularVelocity(_angularVelocityBeforeMove);
    _hasMoveVelocity = _hasTargetPosition && Type() != BodyTypeEnum::Static;
    _hasTurnVelocity = _hasTargetAngle && Type() != BodyTypeEnum::Static;
    if (_hasMoveVelocity) {
        _velocityBeforeMove = FromBox2D(_solverBody->GetLinearVelocity());
        // The velocity covers the whole distance in one step: with steps of 0.02 seconds, a target
        // 0.1 units away needs 5 units per second. Gravity and damping would spoil that, so they
        // are off until `EndMove`.
        _solverBody->SetLinearVelocity(Engine::ToBox2D((_targetPosition - Position()) * PerSecond));
        _solverBody->SetGravityScale(0);
        _solverBody->SetLinearDamping(0);
    }
    if (_hasTurnVelocity) {
        _angularVelocityBeforeMove = _solverBody->GetAngularVelocity();
        // The difference isn't wrapped: from 350 degrees, a target of 370 turns the body by 20,
        // but a target of 10 turns it back by 340.
        _solverBody->SetAngularVelocity((_targetAngle - Angle()) / DegreesPerRadian * PerSecond);
        _solverBody->SetAngularDamping(0);
    }
}

void SimBody::EndMove() {
    if (_hasMoveVelocity) {
        _solverBody->SetGravityScale(_settings.GravityScale);
        _solverBody->SetLinearDamping(_settings.Drag);
    }
    if (_hasTurnVelocity) _solverBody->SetAngularDamping(_settings.AngularDrag);
    // Only dynamic bodies can be blocked. All others must arrive, though the solver cuts moves longer than 2
    // units.
    if (Type() != BodyTypeEnum::Dynamic && (_hasTargetPosition || _hasTargetAngle)) {
        // A coordinate without a target stays where the solver left it. Static bodies get no
        // velocity in `BeginMove`, so they make their whole move here.
        Vector2 position = _hasTargetPosition ? _targetPosition : Position();
        float angle = _hasTargetAngle ? _targetAngle / DegreesPerRadian : _solverBody->GetAngle();
        if (position != Position() || angle != _solverBody->GetAngle())
            _solverBody->SetTransform(Engine::ToBox2D(position), angle);
    }
    // `_hasMoveVelocity` and `_hasTurnVelocity` stay set, as they tell the next `BeginMove` to
    // restore the old velocities.
    _hasTargetPosition = _hasTargetAngle = false;
}

Vector2 SimBody::Velocity() const { return FromBox2D(_solverBody->GetLinearVelocity()); }

void SimBody::SetVelocity(Vector2 velocity) {
    // Otherwise the next `BeginMove` would replace the new velocity with the one from before the
    // last move.
    _hasMoveVelocity = false;
    _solverBody->SetLinearVelocity(Engine::ToBox2D(velocity));
}

float SimBody::AngularVelocity() const { return _solverBody->GetAngularVelocity() * DegreesPerRadian; }

void SimBody::SetAngularVelocity(float degreesPerSecond) {
    _hasTurnVelocity = false;
    _solverBody->SetAngularVelocity(degreesPerSecond / DegreesPerRadian);
}

// Here and below, `true` wakes a sleeping body, which would otherwise ignore the call.
void SimBody::AddForce(Vector2 force) { _solverBody->ApplyForceToCenter(Engine::ToBox2D(force), true); }
void SimBody::AddTorque(float torque) { _solverBody->ApplyTorque(torque, true); }
void SimBody::AddImpulse(Vector2 impulse) {
    _solverBody->ApplyLinearImpulseToCenter(Engine::ToBox2D(impulse), true);
}

void SimBody::ApplyMass() {
    if (Type() != BodyTypeEnum::Dynamic) return;
    // The solver works out the mass of the shapes; the result is scaled to the mass that was set.
    _solverBody->ResetMassData();
    b2MassData data;
    _solverBody->GetMassData(&data);
    // Triggers have no density, so a body with nothing but triggers counts as having no shape.
    bool hasShape = data.mass > 0 && data.I > 0;
    // Inertia grows in proportion to mass. A centred box of 2 by 1 units has mass 2 and inertia
    // 0.83, so a set mass of 6 scales by 3 and gives 2.5.
    float scale = hasShape ? _settings.Mass / data.mass : 1;
    // A disc's inertia is mass * radius² / 2, which is mass / 8 for a radius of 0.5.
    data.I = hasShape ? data.I * scale : _settings.Mass / 8;  // without a shape: a disc one unit wide
    if (!hasShape) data.center.SetZero();
    data.mass = _settings.Mass;
    _solverBody->SetMassData(&data);
}

// The solver can't freeze a single coordinate, but a wheel joint to the ground does the same: it lets the
// body turn, and move along the other axis.
void SimBody::ApplyFreeze() {
    auto updateJoint = [&](b2Joint*& joint, BodyFreezeEnum flag, b2Vec2 freeAxis) {
        if (joint) _world._solver->DestroyJoint(joint);
        joint = nullptr;
        if (!Has(_settings.Freeze, flag)) return;
        b2WheelJointDef definition;
        // Anchored at the centre of mass, the joint lets the body turn about that point without
        // moving it off the line.
        definition.Initialize(_world._groundBody, _solverBody, _solverBody->GetWorldCenter(), freeAxis);
        // By default, the solver ignores contacts between two bodies that a joint connects.
        definition.collideConnected = true;
        joint = _world._solver->CreateJoint(&definition);
    };
    // The axis passed is the one that stays free, so freezing X passes the vertical one. Frozen
    // rotation needs no joint, as `SetSettings` hands it to the solver.
    updateJoint(_freezeXJoint, BodyFreezeEnum::X, {0, 1});
    updateJoint(_freezeYJoint, BodyFreezeEnum::Y, {1, 0});
}

void SimBody::Wake() { _solverBody->SetAwake(true); }

}  // namespace Engine
