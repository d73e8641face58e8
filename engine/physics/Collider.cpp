/*
 * Ties a collider component to its `SimCollider`. `AttachToNearestBody` creates this counterpart
 * or moves it to another body: that of the nearest `Rigidbody`, or a static one made just for this
 * collider. Afterwards, setters and scene callbacks pass changes on through `_sim`. While that is
 * null, the setters just store their values, which are applied when the counterpart is created.
 */
#include "engine/physics/Collider.h"

#include "engine/data/Describe.h"
#include "engine/physics/Box2D.h"
#include "engine/physics/Rigidbody.h"

namespace Engine {

void Collider::Describe(Description<Collider>& fields) {
    fields.Add("Offset", &Collider::_offset).Include(&Collider::_settings);
}

SimCollider& Collider::Sim() {
    if (!_sim) AttachToNearestBody();
    return *_sim;
}

void Collider::AttachToNearestBody() {
    Rigidbody* body = Object().GetAbove<Rigidbody>();
    if (_sim && Body() == body) return;
    Physics& physics = body ? body->GetPhysics() : GetWorld().System<Physics>();
    // Another physics system needs a new counterpart, so the old one is removed and the code below
    // creates it again. This must happen before `_physics` and `_hasOwnBody` change, as the
    // removal reads both.
    if (_sim && _physics != &physics) RemoveFromPhysics();
    _physics = &physics;
    SimBody* oldOwnBody = _hasOwnBody && _sim ? &_sim->Body() : nullptr;
    _hasOwnBody = !body;
    SimBody* newBody = body ? &body->Sim() : nullptr;
    if (!newBody)
        newBody = &_physics->AddBody({BodyTypeEnum::Static}, Object().Position().XY(), Object().Rotation());
    if (_sim) {
        _sim->SetBody(*newBody);
        // The placement maps the object's coordinates to the body's, including scale. With the
        // body at (10, 0) and this object at (12, 0) with scale 2, both unrotated, the point (1,
        // 0) is at (14, 0) in the world and thus at (4, 0) on the body. `SetBody` must come first,
        // as `BodyObjectPose` finds the body through `_sim`.
        _sim->SetPlacement(BodyObjectPose().Inverse() * Object().LocalToWorld());
        if (oldOwnBody) _physics->Remove(*oldOwnBody);
        return;
    }
    _sim = &newBody->AddCollider(MakeShape());
    _sim->Owner = this;
    _sim->SetEnabled(IsActive());
    _sim->SetPlacement(BodyObjectPose().Inverse() * Object().LocalToWorld());
    _sim->SetSettings(_settings);
    _sim->SetLayer(Object().Layer());
    WatchTransform();
}

void Collider::RemoveFromPhysics() {
    if (!_sim) return;
    SimCollider& sim = *std::exchange(_sim, nullptr);
    if (_hasOwnBody)
        _physics->Remove(sim.Body());
    else
        _physics->Remove(sim);
}

Rigidbody* Collider::Body() const { return _sim ? _sim->Body().Owner : nullptr; }

// The position and rotation of the body's object, without its scale.
Matrix Collider::BodyObjectPose() const {
    const SceneObject& bodyObject = _hasOwnBody ? Object() : Body()->Object();
    return Matrix::Compose(bodyObject.Position().XY(), bodyObject.Rotation() / DegreesPerRadian, {1, 1});
}

void Collider::OnCreated() { Sim(); }

void Collider::OnEnabled() { _sim->SetEnabled(true); }

void Collider::OnDisabled() {
    if (!_sim) return;
    _sim->SetEnabled(false);
    // Report the ended touches now. If the object is being destroyed, listeners can't read it later.
    _physics->ReportEndedTouches();
}

void Collider::OnDestroyed() { RemoveFromPhysics(); }

void Collider::OnTransformChanged() {
    // A change made while the physics places objects is the simulation's own result, so it isn't
    // sent back.
    if (!_sim || _physics->IsPlacingObjects()) return;
    if (_hasOwnBody) _sim->Body().SetPose(Object().Position().XY(), Object().Rotation());
    _sim->SetPlacement(BodyObjectPose().Inverse() * Object().LocalToWorld());
}

void Collider::OnParentChanged() {
    if (_sim) AttachToNearestBody();
}

void Collider::OnLayerChanged() {
    if (_sim) _sim->SetLayer(Object().Layer());
}

void Collider::SetSettings(const ColliderSettings& settings) {
    _settings = settings;
    if (_sim) _sim->SetSettings(settings);
}

void Collider::SetTrigger(bool isTrigger) {
    ColliderSettings settings = _settings;
    settings.IsTrigger = isTrigger;
    SetSettings(settings);
}

void Collider::SetOffset(Vector2 offset) {
    _offset = offset;
    UpdateShape();
}

void Collider::UpdateShape() {
    if (_sim) _sim->SetShape(MakeShape());
}

Rect Collider::Bounds() { return Sim().Bounds(); }

Vector2 Collider::NearestPoint(Vector2 point) { return Sim().NearestPoint(point); }

bool Collider::Contains(Vector2 point) {
    // Without this tolerance, rounding would exclude some points that `NearestPoint` returns.
    constexpr float RoundingTolerance = 1e-4f;
    return Distance(NearestPoint(point), point) < RoundingTolerance;
}

void Collider::Ignore(Collider& other, bool isIgnored) {
    // Called for its side effect: `_physics` is null until the collider is attached.
    Sim();
    _physics->SetPairIgnored(Sim(), other.Sim(), isIgnored);
}

}  // namespace Engine
