/*
 * Keeps a joint's settings in units and degrees and turns them into a Box2D joint, which exists
 * only while the joint is enabled, unbroken and has its own body. Connecting, enabling, placing
 * and new settings all end in `Rebuild`, which replaces the solver's joint with one made from
 * `_settings`; motor speed and target go straight to the living joint. Offsets must be measured
 * before a rebuild, because `Build` reads them from `_settings`.
 */
#include "engine/physics/SimJoint.h"

#include "engine/data/Describe.h"
#include "engine/physics/Box2D.h"
#include "engine/physics/PhysicsWorld.h"

#include <utility>

namespace Engine {

void JointSettings::Describe(Description<JointSettings>& fields) {
    fields.Add("Kind", &JointSettings::Kind)
        .Add("Anchor", &JointSettings::Anchor)
        .Add("ConnectedAnchor", &JointSettings::ConnectedAnchor)
        .Add("ConnectsInPlace", &JointSettings::ConnectsInPlace)
        .Add("CollidesConnected", &JointSettings::CollidesConnected)
        .Add("Angle", &JointSettings::Angle)
        .Add("UsesMotor", &JointSettings::UsesMotor)
        .Add("MotorSpeed", &JointSettings::MotorSpeed)
        .Add("MaxMotorForce", &JointSettings::MaxMotorForce)
        .Add("UsesLimits", &JointSettings::UsesLimits)
        .Add("LowerLimit", &JointSettings::LowerLimit)
        .Add("UpperLimit", &JointSettings::UpperLimit)
        .Add("LinearOffset", &JointSettings::LinearOffset)
        .Add("AngularOffset", &JointSettings::AngularOffset)
        .Add("MaxForce", &JointSettings::MaxForce)
        .Add("MaxTorque", &JointSettings::MaxTorque)
        .Add("Frequency", &JointSettings::Frequency)
        .Add("DampingRatio", &JointSettings::DampingRatio)
        .Add("Target", &JointSettings::Target);
}

SimJoint::SimJoint(PhysicsWorld& world, const JointSettings& settings, SimBody& body, SimBody* connected)
    : _world(world), _settings(settings), _body(&body), _connected(connected) {
    MeasureOffsets();
    Rebuild();
}

// With `ConnectsInPlace`, the bodies' present placement becomes the new rest position. Clearing
// `_isBroken` revives a joint that lost its connected body, but not one that lost its own: `_body`
// stays null, so `Rebuild` builds nothing.
void SimJoint::Connect(SimBody* connected) {
    _connected = connected;
    _isBroken = false;
    MeasureOffsets();
    Rebuild();
}

void SimJoint::SetEnabled(bool isEnabled) {
    if (isEnabled == _isEnabled) return;
    _isEnabled = isEnabled;
    Rebuild();
}

// Skips `MeasureOffsets`, so a caller who copies `Settings()`, changes one field and passes it
// back keeps the rest position. Measuring here would make a door that stands open at 40 degrees
// take that as its new 0.
void SimJoint::SetSettings(const JointSettings& settings) {
    _settings = settings;
    Rebuild();
}

void SimJoint::SetMotorSpeed(float speed) {
    // An equal speed must not get further, as the steps below reset the solver's limit.
    if (speed == _settings.MotorSpeed) return;
    _settings.MotorSpeed = speed;
    if (!_solverJoint) return;
    auto set = [](auto* joint, float solverSpeed) {
        joint->SetMotorSpeed(solverSpeed);
        // Makes the solver forget how hard motor and limit pressed against each other: otherwise a door that
        // stood open would wait a while before closing.
        if (!joint->IsLimitEnabled()) return;
        // `EnableLimit` ignores a call that changes nothing, so only switching off and on clears
        // the limit's stored impulses.
        joint->EnableLimit(false);
        joint->EnableLimit(true);
    };
    // The casts rely on `_solverJoint` matching `Kind`, which holds because `SetSettings` rebuilds
    // at once. Sliders take units per second as they are; a hinge's 90 degrees per second become
    // about 1.57 radians.
    if (_settings.Kind == JointKindEnum::Slider) set(static_cast<b2PrismaticJoint*>(_solverJoint), speed);
    if (_settings.Kind == JointKindEnum::Hinge)
        set(static_cast<b2RevoluteJoint*>(_solverJoint), speed / DegreesPerRadian);
}

void SimJoint::SetTarget(Vector2 target) {
    _settings.Target = target;
    if (_solverJoint && _settings.Kind == JointKindEnum::Target)
        static_cast<b2MouseJoint*>(_solverJoint)->SetTarget(ToBox2D(target));
}

Vector2 SimJoint::AnchorPoint() const {
    return _body ? _body->Pose().TransformPoint(_settings.Anchor) : _settings.Anchor;
}

Vector2 SimJoint::ConnectedAnchorPoint() const {
    if (_settings.Kind == JointKindEnum::Target) return _settings.Target;
    Vector2 anchor =
        _settings.Kind == JointKindEnum::Relative ? _settings.LinearOffset : _settings.ConnectedAnchor;
    return _connected ? _connected->Pose().TransformPoint(anchor) : anchor;
}

float SimJoint::Travel() const {
    if (!_solverJoint) return 0;
    if (_settings.Kind == JointKindEnum::Slider)
        return static_cast<b2PrismaticJoint*>(_solverJoint)->GetJointTranslation();
    if (_settings.Kind == JointKindEnum::Hinge)
        return static_cast<b2RevoluteJoint*>(_solverJoint)->GetJointAngle() * DegreesPerRadian;
    return 0;
}

// Example, with both bodies unrotated: the connected one is at (10, 0), this one at (12, 1) with
// `Anchor` (0, 1). The anchor is at (12, 2) in the world, so `ConnectedAnchor` becomes (2, 2) and
// `LinearOffset` (2, 1). Without a connected body, the results stay in world coordinates.
void SimJoint::MeasureOffsets() {
    if (!_settings.ConnectsInPlace || !_body) return;
    Matrix toConnected = _connected ? _connected->Pose().Inverse() : Matrix();
    _settings.ConnectedAnchor = toConnected.TransformPoint(AnchorPoint());
    _settings.LinearOffset = toConnected.TransformPoint(_body->Position());
    _settings.AngularOffset = _body->Angle() - (_connected ? _connected->Angle() : 0);
}

// Must not run during a solver step: Box2D neither creates nor destroys joints while its world is
// locked.
void SimJoint::Rebuild() {
    DestroySolverJoint();
    if (_isEnabled && !_isBroken && _body) _solverJoint = Build();
}

void SimJoint::DestroySolverJoint() {
    if (!_solverJoint) return;
    // Both values are read first, because `DestroyJoint` frees the joint. Refiltering one body's
    // fixtures is enough, since the solver finds a pair from either side.
    b2Body* ownBody = _solverJoint->GetBodyB();
    bool didCollide = _solverJoint->GetCollideConnected();
    _world._solver->DestroyJoint(std::exchange(_solverJoint, nullptr));
    // The joint kept its bodies from colliding. Without `Refilter`, one would sink into the other until the
    // solver next looks for contacts.
    for (b2Fixture* fixture = ownBody->GetFixtureList(); fixture && !didCollide; fixture = fixture->GetNext())
        fixture->Refilter();
}

// Must be called while the solver's body still exists: Box2D destroys a body's joints along with
// it, which would leave `_solverJoint` dangling. `_isBroken` prevents later rebuilds. Without it,
// a null `_connected` would mean the world, and the next `SetEnabled` could pin the remaining body
// in place.
void SimJoint::OnBodyRemoved(const SimBody& body) {
    if (_body != &body && _connected != &body) return;
    DestroySolverJoint();
    _isBroken = true;
    if (_body == &body) _body = nullptr;
    if (_connected == &body) _connected = nullptr;
}

// Called when `SetPose` has moved a body. A joint between that body and the world moves with the body if it
// has `ConnectsInPlace`.
void SimJoint::OnBodyPlaced(const SimBody& body, const Matrix& oldPose, float turnDegrees) {
    if (_body != &body || _connected || _isBroken || !_settings.ConnectsInPlace) return;
    // Undoes the old pose, then applies the new one. If the body goes from (1, 0) to (4, 0)
    // without turning, an anchor at (1, 1) moves to (4, 1). The turn is passed separately, as a
    // matrix can't tell a full turn from none.
    Matrix move = body.Pose() * oldPose.Inverse();
    _settings.ConnectedAnchor = move.TransformPoint(_settings.ConnectedAnchor);
    _settings.LinearOffset = move.TransformPoint(_settings.LinearOffset);
    _settings.AngularOffset += turnDegrees;
    Rebuild();
}

b2Joint* SimJoint::Build() {
    // The joint's own body must be `bodyB`, as the solver's motors drive that one relative to `bodyA`.
    b2Body* connectedBody = _connected ? _connected->_solverBody : _world._groundBody;
    b2Body* ownBody = _body->_solverBody;
    b2Vec2 anchor = ToBox2D(_settings.Anchor), connectedAnchor = ToBox2D(_settings.ConnectedAnchor);
    float referenceAngle = _settings.AngularOffset / DegreesPerRadian;

    auto make = [&](b2JointDef& definition) {
        definition.bodyA = connectedBody;
        definition.bodyB = ownBody;
        definition.collideConnected = _settings.CollidesConnected;
        return _world._solver->CreateJoint(&definition);
    };
    switch (_settings.Kind) {
        case JointKindEnum::Fixed: {
            b2WeldJointDef fixed;
            fixed.localAnchorA = connectedAnchor;
            fixed.localAnchorB = anchor;
            fixed.referenceAngle = referenceAngle;
            // The stiffness is computed from the bodies' present inertia, so it keeps this
            // frequency only until that changes or the joint is rebuilt.
            if (_settings.Frequency > 0)
                b2AngularStiffness(fixed.stiffness, fixed.damping, _settings.Frequency,
                                   _settings.DampingRatio, connectedBody, ownBody);
            return make(fixed);
        }
        case JointKindEnum::Slider: {
            b2PrismaticJointDef slider;
            slider.localAnchorA = connectedAnchor;
            slider.localAnchorB = anchor;
            slider.referenceAngle = referenceAngle;
            // Box2D wants the axis relative to `bodyA`, but `Angle` is relative to the joint's own
            // body. If that is at 30 degrees and the connected one at 10, the offset is 20, and an
            // `Angle` of 90 gives 110: in the world, 120.
            float axisAngle = referenceAngle + _settings.Angle / DegreesPerRadian;
            slider.localAxisA = {std::cos(axisAngle), std::sin(axisAngle)};
            slider.enableMotor = _settings.UsesMotor;
            slider.motorSpeed = _settings.MotorSpeed;
            slider.maxMotorForce = _settings.MaxMotorForce;
            slider.enableLimit = _settings.UsesLimits;
            // Box2D requires lower <= upper, so limits given as 5 and -2 become -2 and 5.
            slider.lowerTranslation = std::min(_settings.LowerLimit, _settings.UpperLimit);
            slider.upperTranslation = std::max(_settings.LowerLimit, _settings.UpperLimit);
            return make(slider);
        }
        case JointKindEnum::Hinge: {
            b2RevoluteJointDef hinge;
            hinge.localAnchorA = connectedAnchor;
            hinge.localAnchorB = anchor;
            hinge.referenceAngle = referenceAngle;
            hinge.enableMotor = _settings.UsesMotor;
            hinge.motorSpeed = _settings.MotorSpeed / DegreesPerRadian;
            hinge.maxMotorTorque = _settings.MaxMotorForce;
            hinge.enableLimit = _settings.UsesLimits;
            hinge.lowerAngle = std::min(_settings.LowerLimit, _settings.UpperLimit) / DegreesPerRadian;
            hinge.upperAngle = std::max(_settings.LowerLimit, _settings.UpperLimit) / DegreesPerRadian;
            return make(hinge);
        }
        case JointKindEnum::Relative: {
            b2MotorJointDef relative;
            relative.linearOffset = ToBox2D(_settings.LinearOffset);
            relative.angularOffset = referenceAngle;
            relative.maxForce = _settings.MaxForce;
            relative.maxTorque = _settings.MaxTorque;
            return make(relative);
        }
        case JointKindEnum::Target: {
            b2MouseJointDef mouseJoint;
            // Box2D grabs the body at the point where the target is when the joint is created.
            // Starting with `Target` itself would grab the body by a point that is already there,
            // and nothing would pull it. So the joint starts at the anchor and gets its real
            // target afterwards.
            mouseJoint.target = ToBox2D(AnchorPoint());
            mouseJoint.maxForce = _settings.MaxForce;
            float frequency = _settings.Frequency > 0 ? _settings.Frequency : 5;
            b2LinearStiffness(mouseJoint.stiffness, mouseJoint.damping, frequency, _settings.DampingRatio,
                              connectedBody, ownBody);
            b2Joint* joint = make(mouseJoint);
            static_cast<b2MouseJoint*>(joint)->SetTarget(ToBox2D(_settings.Target));
            return joint;
        }
    }
    return nullptr;
}

}  // namespace Engine
