#include "engine/physics/Joint.h"

#include "engine/physics/Rigidbody.h"
#include "engine/scene/RegisterComponent.h"

#include <stdexcept>

namespace Engine {

REGISTER_COMPONENT(Joint);

void Joint::Describe(Description<Joint>& fields) {
    fields.Add("Settings", &Joint::_settings).Add("Connected", &Joint::_connected);
}

SimJoint& Joint::Shape() {
    if (_joint) return *_joint;
    auto* body = Object().GetAbove<Rigidbody>();
    if (!body) throw std::runtime_error("a joint needs a Rigidbody on its object");
    Rigidbody* connected = _connected.Get();
    _joint = &GetWorld().System<Physics>().AddJoint(Scaled(), body->Body(),
                                                    connected ? &connected->Body() : nullptr);
    _joint->Owner = this;
    _joint->SetEnabled(IsActive());
    return *_joint;
}

void Joint::OnCreated() { Shape(); }

void Joint::OnEnabled() { Shape().SetEnabled(true); }

void Joint::OnDisabled() {
    if (_joint) _joint->SetEnabled(false);
}

void Joint::OnDestroyed() {
    if (_joint) GetWorld().System<Physics>().Remove(*std::exchange(_joint, nullptr));
}

JointSettings Joint::Scaled() const {
    JointSettings scaled = _settings;
    scaled.Anchor = scaled.Anchor * Object().Scale();
    if (Rigidbody* connected = _connected.Get())
        scaled.ConnectedAnchor = scaled.ConnectedAnchor * connected->Object().Scale();
    return scaled;
}

void Joint::SetSettings(const JointSettings& settings) {
    _settings = settings;
    if (!_joint) return;
    JointSettings scaled = Scaled();
    if (settings.ConnectsInPlace) {
        // They stay as they were taken when the bodies were connected.
        scaled.ConnectedAnchor = _joint->Settings().ConnectedAnchor;
        scaled.LinearOffset = _joint->Settings().LinearOffset;
        scaled.AngularOffset = _joint->Settings().AngularOffset;
    }
    _joint->SetSettings(scaled);
}

void Joint::Connect(Rigidbody* connected) {
    _connected = connected;
    if (_joint) _joint->Connect(connected ? &connected->Body() : nullptr);
}

void Joint::SetMotorSpeed(float speed) {
    _settings.MotorSpeed = speed;
    if (_joint) _joint->SetMotorSpeed(speed);
}

void Joint::SetTarget(Vector2 target) {
    _settings.Target = target;
    if (_joint) _joint->SetTarget(target);
}

Vector2 Joint::AnchorPoint() { return Shape().AnchorPoint(); }
Vector2 Joint::ConnectedAnchorPoint() { return Shape().ConnectedAnchorPoint(); }

}  // namespace Engine
