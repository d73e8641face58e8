#include "engine/physics/Rigidbody.h"

#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"

#include <cmath>

namespace Engine {

REGISTER_COMPONENT(Rigidbody);

void Rigidbody::Describe(Description<Rigidbody>& fields) {
    fields.Add("BodyType", &Rigidbody::_type)
        .Add("IsSimulated", &Rigidbody::_isSimulated)
        .Add("Mass", &Rigidbody::_mass)
        .Add("Drag", &Rigidbody::_drag)
        .Add("AngularDrag", &Rigidbody::_angularDrag)
        .Add("GravityScale", &Rigidbody::_gravityScale)
        .Add("Freeze", &Rigidbody::_freeze)
        .Method<&Rigidbody::SetSimulated>("SetSimulated");
}

namespace {

// Objects lie below scaled and turned parents, so what comes back from them is a little rounded.
constexpr float SamePlaceUnits = 1e-4f;
constexpr float SameAngleDegrees = 1e-2f;
// What is moved farther at once is put elsewhere rather than on its way.
constexpr float LongestWayUnits = 1;

}  // namespace

SimBody& Rigidbody::Body() {
    if (_body) return *_body;
    _physics = &GetWorld().System<Physics>();
    _now = _before = _shown = OfObject();
    _body = &_physics->AddBody(_type, _now.Position, _now.Angle);
    _body->Owner = this;
    _body->SetSimulated(false);
    _body->SetMass(_mass);
    _mass = _body->Mass();
    _body->SetDrag(_drag);
    _body->SetAngularDrag(_angularDrag);
    _body->SetGravityScale(_gravityScale);
    _body->SetFreeze(_freeze);
    _physics->List(*this, true);
    WatchTransform();
    return *_body;
}

void Rigidbody::OnCreated() {
    Body();
    // Those that were here before their body.
    Object().ForEach<Collider>(true, [](Collider& collider) { collider.Attach(); });
}

void Rigidbody::OnEnabled() {
    _isNew = true;
    FollowObject();
    _body->SetSimulated(_isSimulated);
}

void Rigidbody::OnDisabled() { _body->SetSimulated(false); }

void Rigidbody::OnDestroyed() {
    if (!_body) return;
    _physics->List(*this, false);
    _physics->Remove(*std::exchange(_body, nullptr));
}

void Rigidbody::SetBodyType(BodyTypeEnum type) {
    _type = type;
    _isMoving = _isTurning = false;
    if (_body) _body->SetType(type);
}

void Rigidbody::SetKinematic(bool isKinematic) {
    if (isKinematic != IsKinematic())
        SetBodyType(isKinematic ? BodyTypeEnum::Kinematic : BodyTypeEnum::Dynamic);
}

void Rigidbody::SetSimulated(bool isSimulated) {
    _isSimulated = isSimulated;
    if (_body) _body->SetSimulated(isSimulated && IsActive());
}

void Rigidbody::SetMass(float mass) {
    if (!(mass > 0)) return;
    _mass = mass;
    if (_body) _body->SetMass(mass);
}

void Rigidbody::SetDrag(float drag) {
    _drag = drag;
    if (_body) _body->SetDrag(drag);
}

void Rigidbody::SetAngularDrag(float drag) {
    _angularDrag = drag;
    if (_body) _body->SetAngularDrag(drag);
}

void Rigidbody::SetGravityScale(float scale) {
    _gravityScale = scale;
    if (_body) _body->SetGravityScale(scale);
}

void Rigidbody::SetFreeze(BodyFreezeEnum freeze) {
    _freeze = freeze;
    if (_body) _body->SetFreeze(freeze);
}

void Rigidbody::MoveTo(Vector2 position) {
    _isMoving = false;
    Body().MoveTo(position);
}

void Rigidbody::RotateTo(float degrees) {
    _isTurning = false;
    Body().RotateTo(degrees);
}

Rigidbody::Place Rigidbody::OfObject() const { return {Object().Position().XY(), Object().Rotation()}; }

void Rigidbody::OnTransformChanged() {
    if (!_body) return;
    if (_physics->IsPlacing())
        _wasDragged = true;
    else
        FollowObject();
}

void Rigidbody::OnParentChanged() {
    if (_physics) _physics->SortLater();
}

void Rigidbody::FollowObject() {
    Place place = OfObject();
    // The object may be shown a little behind its body: what was not changed by hand stays the body's.
    auto takeOver = [](float placed, float& shown, float& before, float& now, float same) {
        if (std::abs(placed - shown) < same) return false;
        before = now = shown = placed;
        return true;
    };
    Vector2 &shown = _shown.Position, &before = _before.Position, &now = _now.Position;
    bool isMoved = takeOver(place.Position.X, shown.X, before.X, now.X, SamePlaceUnits);
    isMoved |= takeOver(place.Position.Y, shown.Y, before.Y, now.Y, SamePlaceUnits);
    bool isTurned = takeOver(place.Angle, _shown.Angle, _before.Angle, _now.Angle, SameAngleDegrees);
    if (!isMoved && !isTurned) return;
    if (IsKinematic() && _body->IsSimulated() && !_isNew && !_physics->IsPlacing() &&
        Distance(_now.Position, _body->Position()) < LongestWayUnits) {
        _secondsLeft = _physics->SecondsToFollow();
        _isMoving |= isMoved;
        _isTurning |= isTurned;
    } else {
        _isMoving = _isTurning = false;
        _body->SetPose(_now.Position, _now.Angle);
    }
}

// Goes on evenly, however many frames or steps there are.
void Rigidbody::Travel() {
    if (!_isMoving && !_isTurning) return;
    bool arrives = _secondsLeft < PhysicsWorld::StepSeconds * 1.001f;
    float part = arrives ? 1 : PhysicsWorld::StepSeconds / _secondsLeft;
    _secondsLeft -= PhysicsWorld::StepSeconds;
    if (_isMoving) _body->MoveTo(Lerp(_body->Position(), _now.Position, part));
    if (_isTurning) _body->RotateTo(_body->Angle() + (_now.Angle - _body->Angle()) * part);
    if (arrives) _isMoving = _isTurning = false;
}

void Rigidbody::TakeStep() {
    _isNew = false;
    _before = _now;
    if (!_isMoving) _now.Position = _body->Position();
    if (!_isTurning) _now.Angle = _body->Angle();
}

void Rigidbody::PlaceObject(float part) {
    bool wasDragged = std::exchange(_wasDragged, false);
    // What doesn't move by itself goes with the object above it.
    if (wasDragged && (!_body->IsSimulated() || (_type != BodyTypeEnum::Dynamic && _now == _before))) {
        if (part == 1) FollowObject();
        return;
    }
    Place place = part == 1 || _now == _before ? _now
                                               : Place{Lerp(_before.Position, _now.Position, part),
                                                       _before.Angle + (_now.Angle - _before.Angle) * part};
    if (place == _shown && !wasDragged) return;
    _shown = place;
    Object().SetPlace(place.Position, place.Angle);
    _wasDragged = false;
}

}  // namespace Engine
