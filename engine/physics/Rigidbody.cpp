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

// Smaller differences are rounding errors: the positions and angles of objects with scaled or turned parents
// are recalculated.
constexpr float SamePlaceUnits = 1e-4f;
constexpr float SameAngleDegrees = 1e-2f;
// A kinematic body whose object is moved farther than this in one go jumps there instead of travelling.
constexpr float LongestMoveUnits = 1;

}  // namespace

SimBody& Rigidbody::Sim() {
    if (_sim) return *_sim;
    _physics = &GetPhysics();
    _now = _before = _shown = ObjectPlace();
    _sim = &_physics->AddBody(_settings, _now.Position, _now.Angle);
    _sim->Owner = this;
    Apply();
    WatchTransform();
    return *_sim;
}

void Rigidbody::Apply() {
    if (!_sim) return;
    if (_settings.BodyType != _sim->Type()) _isMoving = _isTurning = false;
    BodySettings settings = _settings;
    settings.IsSimulated = settings.IsSimulated && IsActive();
    _sim->SetSettings(settings);
    _settings.Mass = _sim->Settings().Mass;
    _physics->List(*this, _physics->MovesInSteps(*_sim));
}

void Rigidbody::OnCreated() {
    Sim();
    // Attaches colliders that were created before their body.
    Object().ForEach<Collider>(true, [](Collider& collider) { collider.Attach(); });
}

void Rigidbody::OnEnabled() {
    _isNew = true;
    FollowObject();
    Apply();
}

void Rigidbody::OnDisabled() { Apply(); }

void Rigidbody::OnDestroyed() {
    if (!_sim) return;
    _physics->List(*this, false);
    _physics->Remove(*std::exchange(_sim, nullptr));
}

void Rigidbody::SetSettings(const BodySettings& settings) {
    _settings = settings;
    Apply();
}

void Rigidbody::SetKinematic(bool isKinematic) {
    if (isKinematic == IsKinematic()) return;
    _settings.BodyType = isKinematic ? BodyTypeEnum::Kinematic : BodyTypeEnum::Dynamic;
    Apply();
}

void Rigidbody::SetSimulated(bool isSimulated) {
    _settings.IsSimulated = isSimulated;
    Apply();
}

void Rigidbody::SetMass(float mass) {
    if (mass > 0) _settings.Mass = mass;
    Apply();
}

void Rigidbody::SetDrag(float drag) {
    _settings.Drag = drag;
    Apply();
}

void Rigidbody::MoveTo(Vector2 position) {
    _isMoving = false;
    Sim().MoveTo(position);
}

void Rigidbody::RotateTo(float degrees) {
    _isTurning = false;
    Sim().RotateTo(degrees);
}

Rigidbody::Place Rigidbody::ObjectPlace() const { return {Object().Position().XY(), Object().Rotation()}; }

void Rigidbody::OnTransformChanged() {
    if (!_sim) return;
    if (_physics->IsPlacing())
        _wasDragged = true;
    else
        FollowObject();
}

void Rigidbody::OnParentChanged() {
    if (_physics) _physics->SortLater();
}

void Rigidbody::FollowObject() {
    Place place = ObjectPlace();
    // Take over only coordinates that code has changed: the object may be shown a little behind its body.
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
    if (IsKinematic() && _sim->IsSimulated() && !_isNew && !_physics->IsPlacing() &&
        Distance(_now.Position, _sim->Position()) < LongestMoveUnits) {
        _secondsLeft = _physics->SecondsToFollow();
        _isMoving |= isMoved;
        _isTurning |= isTurned;
    } else {
        _isMoving = _isTurning = false;
        _sim->SetPose(_now.Position, _now.Angle);
    }
}

// Moves a kinematic body one step closer to its object, evenly, however many frames or steps there are.
void Rigidbody::Travel() {
    if (!_isMoving && !_isTurning) return;
    bool arrives = _secondsLeft < PhysicsWorld::StepSeconds * 1.001f;
    float part = arrives ? 1 : PhysicsWorld::StepSeconds / _secondsLeft;
    _secondsLeft -= PhysicsWorld::StepSeconds;
    if (_isMoving) _sim->MoveTo(Lerp(_sim->Position(), _now.Position, part));
    if (_isTurning) _sim->RotateTo(_sim->Angle() + (_now.Angle - _sim->Angle()) * part);
    if (arrives) _isMoving = _isTurning = false;
}

void Rigidbody::TakeStep() {
    _isNew = false;
    _before = _now;
    if (!_isMoving) _now.Position = _sim->Position();
    if (!_isTurning) _now.Angle = _sim->Angle();
}

void Rigidbody::PlaceObject(float part) {
    bool wasDragged = std::exchange(_wasDragged, false);
    // A body that doesn't move by itself goes along with the object above it.
    if (wasDragged &&
        (!_sim->IsSimulated() || (_settings.BodyType != BodyTypeEnum::Dynamic && _now == _before))) {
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
