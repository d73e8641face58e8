#include "engine/physics/Rigidbody.h"

#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"

#include <cmath>

namespace Engine {

REGISTER_COMPONENT(Rigidbody);

void Rigidbody::Describe(Description<Rigidbody>& fields) {
    fields.Include(&Rigidbody::_settings).Method<&Rigidbody::SetSimulated>("SetSimulated");
}

namespace {

// Smaller changes of an object's pose don't count as moves by code: they are rounding errors from converting
// between the world's coordinates and the parent's.
constexpr float PositionToleranceUnits = 1e-4f;
constexpr float AngleToleranceDegrees = 1e-2f;
// A kinematic body that is at least this far from its object jumps there instead of travelling.
constexpr float MaxTravelUnits = 1;

}  // namespace

SimBody& Rigidbody::Sim() {
    if (_sim) return *_sim;
    _physics = &GetPhysics();
    _drawToPose = _drawFromPose = _syncedObjectPose = ObjectPose();
    _sim = &_physics->AddBody(_settings, _drawToPose.Position, _drawToPose.Angle);
    _sim->Owner = this;
    ApplySettings();
    WatchTransform();
    return *_sim;
}

void Rigidbody::ApplySettings() {
    if (!_sim) return;
    if (_settings.BodyType != _sim->Type()) _isFollowingPosition = _isFollowingAngle = false;
    BodySettings settings = _settings;
    settings.IsSimulated = settings.IsSimulated && IsActive();
    _sim->SetSettings(settings);
    _settings.Mass = _sim->Settings().Mass;
    _physics->SetTakesPartInSteps(*this, _physics->TakesPartInSteps(*_sim));
}

void Rigidbody::OnCreated() {
    Sim();
    // Attaches colliders that were created before their body.
    Object().ForEachBelow<Collider>(true, [](Collider& collider) { collider.AttachToNearestBody(); });
}

void Rigidbody::OnEnabled() {
    _awaitsFirstStep = true;
    FollowObject();
    ApplySettings();
}

void Rigidbody::OnDisabled() { ApplySettings(); }

void Rigidbody::OnDestroyed() {
    if (!_sim) return;
    _physics->SetTakesPartInSteps(*this, false);
    _physics->Remove(*std::exchange(_sim, nullptr));
}

void Rigidbody::SetSettings(const BodySettings& settings) {
    _settings = settings;
    ApplySettings();
}

void Rigidbody::SetKinematic(bool isKinematic) {
    if (isKinematic == IsKinematic()) return;
    _settings.BodyType = isKinematic ? BodyTypeEnum::Kinematic : BodyTypeEnum::Dynamic;
    ApplySettings();
}

void Rigidbody::SetSimulated(bool isSimulated) {
    _settings.IsSimulated = isSimulated;
    ApplySettings();
}

void Rigidbody::SetMass(float mass) {
    if (mass > 0) _settings.Mass = mass;
    ApplySettings();
}

void Rigidbody::SetDrag(float drag) {
    _settings.Drag = drag;
    ApplySettings();
}

void Rigidbody::MoveTo(Vector2 position) {
    _isFollowingPosition = false;
    Sim().MoveTo(position);
}

void Rigidbody::RotateTo(float degrees) {
    _isFollowingAngle = false;
    Sim().RotateTo(degrees);
}

Rigidbody::Pose Rigidbody::ObjectPose() const { return {Object().Position().XY(), Object().Rotation()}; }

void Rigidbody::OnTransformChanged() {
    if (!_sim) return;
    if (_physics->IsPlacingObjects())
        _wasMovedByParent = true;
    else
        FollowObject();
}

void Rigidbody::OnParentChanged() {
    if (_physics) _physics->SortLater();
}

void Rigidbody::FollowObject() {
    Pose pose = ObjectPose();
    // Only take over coordinates that code has changed. The object is drawn slightly behind its body, so
    // taking over an unchanged one would pull the body back.
    auto takeOver = [](float objectValue, float& synced, float& drawFrom, float& drawTo, float tolerance) {
        if (std::abs(objectValue - synced) < tolerance) return false;
        drawFrom = drawTo = synced = objectValue;
        return true;
    };
    Vector2 &synced = _syncedObjectPose.Position, &drawFrom = _drawFromPose.Position,
            &drawTo = _drawToPose.Position;
    bool isMoved = takeOver(pose.Position.X, synced.X, drawFrom.X, drawTo.X, PositionToleranceUnits);
    isMoved |= takeOver(pose.Position.Y, synced.Y, drawFrom.Y, drawTo.Y, PositionToleranceUnits);
    bool isTurned = takeOver(pose.Angle, _syncedObjectPose.Angle, _drawFromPose.Angle, _drawToPose.Angle,
                             AngleToleranceDegrees);
    if (!isMoved && !isTurned) return;
    if (IsKinematic() && _sim->IsSimulated() && !_awaitsFirstStep && !_physics->IsPlacingObjects() &&
        Distance(_drawToPose.Position, _sim->Position()) < MaxTravelUnits) {
        _catchUpSecondsLeft = _physics->CatchUpSeconds();
        _isFollowingPosition |= isMoved;
        _isFollowingAngle |= isTurned;
    } else {
        _isFollowingPosition = _isFollowingAngle = false;
        _sim->SetPose(_drawToPose.Position, _drawToPose.Angle);
    }
}

// Moves a kinematic body one step towards its object, at an even speed that gets it there when
// `_catchUpSecondsLeft` runs out.
void Rigidbody::BeginStep() {
    if (!_isFollowingPosition && !_isFollowingAngle) return;
    bool arrives = _catchUpSecondsLeft < PhysicsWorld::StepSeconds * 1.001f;
    float fraction = arrives ? 1 : PhysicsWorld::StepSeconds / _catchUpSecondsLeft;
    _catchUpSecondsLeft -= PhysicsWorld::StepSeconds;
    if (_isFollowingPosition) _sim->MoveTo(Lerp(_sim->Position(), _drawToPose.Position, fraction));
    if (_isFollowingAngle) _sim->RotateTo(_sim->Angle() + (_drawToPose.Angle - _sim->Angle()) * fraction);
    if (arrives) _isFollowingPosition = _isFollowingAngle = false;
}

void Rigidbody::EndStep() {
    _awaitsFirstStep = false;
    _drawFromPose = _drawToPose;
    if (!_isFollowingPosition) _drawToPose.Position = _sim->Position();
    if (!_isFollowingAngle) _drawToPose.Angle = _sim->Angle();
}

void Rigidbody::PlaceObject(float fraction) {
    bool wasMovedByParent = std::exchange(_wasMovedByParent, false);
    // A body that isn't simulated, or a static or kinematic one at rest, moves along with its object's
    // parent.
    if (wasMovedByParent && (!_sim->IsSimulated() ||
                             (_settings.BodyType != BodyTypeEnum::Dynamic && _drawToPose == _drawFromPose))) {
        if (fraction == 1) FollowObject();
        return;
    }
    Pose pose = fraction == 1 || _drawToPose == _drawFromPose
                    ? _drawToPose
                    : Pose{Lerp(_drawFromPose.Position, _drawToPose.Position, fraction),
                           _drawFromPose.Angle + (_drawToPose.Angle - _drawFromPose.Angle) * fraction};
    if (pose == _syncedObjectPose && !wasMovedByParent) return;
    _syncedObjectPose = pose;
    Object().SetPose(pose.Position, pose.Angle);
    // `SetPose` has just set this, through `OnTransformChanged`.
    _wasMovedByParent = false;
}

}  // namespace Engine
