#include "engine/physics/Collider.h"

#include "engine/data/Describe.h"
#include "engine/physics/Box2D.h"
#include "engine/physics/Rigidbody.h"

namespace Engine {

void Collider::Describe(Description<Collider>& fields) {
    fields.Add("Offset", &Collider::_offset)
        .Add("IsTrigger", &Collider::_isTrigger)
        .Add("IsOneWay", &Collider::_isOneWay)
        .Add("Friction", &Collider::_friction)
        .Add("Bounce", &Collider::_bounce);
}

SimCollider& Collider::Shape() {
    if (!_shape) Attach();
    return *_shape;
}

void Collider::Attach() {
    Rigidbody* body = Object().GetAbove<Rigidbody>();
    if (_shape && Body() == body) return;
    _physics = &GetWorld().System<Physics>();
    SimBody* alone = _standsAlone && _shape ? &_shape->Body() : nullptr;
    _standsAlone = !body;
    SimBody* carrier = body ? &body->Body() : nullptr;
    if (!carrier)
        carrier = &_physics->AddBody(BodyTypeEnum::Static, Object().Position().XY(), Object().Rotation());
    if (_shape) {
        _shape->SetBody(*carrier);
        _shape->SetPlacement(BodyFrame().Inverse() * Object().ToWorld());
        if (alone) _physics->Remove(*alone);
        return;
    }
    _shape = &carrier->AddCollider(MakeShape());
    _shape->Owner = this;
    _shape->SetEnabled(IsActive());
    _shape->SetPlacement(BodyFrame().Inverse() * Object().ToWorld());
    _shape->SetTrigger(_isTrigger);
    _shape->SetOneWay(_isOneWay);
    _shape->SetMaterial(_friction, _bounce);
    _shape->SetLayer(Object().Layer());
    WatchTransform();
}

void Collider::Detach() {
    if (!_shape) return;
    SimCollider& shape = *std::exchange(_shape, nullptr);
    if (_standsAlone)
        _physics->Remove(shape.Body());
    else
        _physics->Remove(shape);
}

Rigidbody* Collider::Body() const { return _shape ? _shape->Body().Owner : nullptr; }

// Where the body's object stands, without its scale.
Matrix Collider::BodyFrame() const {
    const SceneObject& carrier = _standsAlone ? Object() : Body()->Object();
    return Matrix::Of(carrier.Position().XY(), carrier.Rotation() / DegreesPerRadian, {1, 1});
}

void Collider::OnCreated() { Shape(); }

void Collider::OnEnabled() { _shape->SetEnabled(true); }

void Collider::OnDisabled() {
    if (!_shape) return;
    _shape->SetEnabled(false);
    // Told at once, while those who are left can still see what it was.
    _physics->ReportEnds();
}

void Collider::OnDestroyed() { Detach(); }

void Collider::OnTransformChanged() {
    if (!_shape || _physics->IsPlacing()) return;
    if (_standsAlone) _shape->Body().SetPose(Object().Position().XY(), Object().Rotation());
    _shape->SetPlacement(BodyFrame().Inverse() * Object().ToWorld());
}

void Collider::OnParentChanged() {
    if (_shape) Attach();
}

void Collider::OnLayerChanged() {
    if (_shape) _shape->SetLayer(Object().Layer());
}

void Collider::SetTrigger(bool isTrigger) {
    _isTrigger = isTrigger;
    if (_shape) _shape->SetTrigger(isTrigger);
}

void Collider::SetOneWay(bool isOneWay) {
    _isOneWay = isOneWay;
    if (_shape) _shape->SetOneWay(isOneWay);
}

void Collider::SetMaterial(float friction, float bounce) {
    _friction = friction;
    _bounce = bounce;
    if (_shape) _shape->SetMaterial(friction, bounce);
}

void Collider::SetOffset(Vector2 offset) {
    _offset = offset;
    ShapeChanged();
}

void Collider::ShapeChanged() {
    if (_shape) _shape->SetShape(MakeShape());
}

Rect Collider::Bounds() { return Shape().Bounds(); }

Vector2 Collider::NearestPoint(Vector2 point) { return Shape().NearestPoint(point); }

bool Collider::Contains(Vector2 point) {
    // So that it contains its own nearest points, whatever their last digit.
    constexpr float Rounding = 1e-4f;
    return Distance(NearestPoint(point), point) < Rounding;
}

void Collider::Ignore(Collider& other, bool isIgnored) {
    Shape();
    _physics->SetIgnored(Shape(), other.Shape(), isIgnored);
}

}  // namespace Engine
