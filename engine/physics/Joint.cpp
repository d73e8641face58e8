/*
 * Ties a joint component to its `SimJoint`, which `Sim` creates on first use from the nearest
 * `Rigidbody`, the connected one if any, and the scaled settings. The component keeps the unscaled
 * settings, and its setters change these first and then the simulated joint, if it exists.
 */
#include "engine/physics/Joint.h"

#include "engine/physics/Rigidbody.h"
#include "engine/scene/RegisterComponent.h"

#include <stdexcept>

namespace Engine {

REGISTER_COMPONENT(Joint);

void Joint::Describe(Description<Joint>& fields) {
    fields.Add("Settings", &Joint::_settings).Add("Connected", &Joint::_connected);
}

SimJoint& Joint::Sim() {
    if (_sim) return *_sim;
    auto* body = Object().GetAbove<Rigidbody>();
    if (!body) throw std::runtime_error("a joint needs a Rigidbody on its object or a parent");
    Rigidbody* connected = _connected.Get();
    _sim = &GetWorld().System<Physics>().AddJoint(ScaledSettings(), body->Sim(),
                                                  connected ? &connected->Sim() : nullptr);
    _sim->Owner = this;
    _sim->SetEnabled(IsActive());
    return *_sim;
}

void Joint::OnCreated() { Sim(); }

void Joint::OnEnabled() { Sim().SetEnabled(true); }

void Joint::OnDisabled() {
    if (_sim) _sim->SetEnabled(false);
}

void Joint::OnDestroyed() {
    // The pointer is cleared before the removal, so nothing can reach the removed joint through
    // it.
    if (_sim) GetWorld().System<Physics>().Remove(*std::exchange(_sim, nullptr));
}

// An anchor of (0.5, 1) on an object with scale 2 becomes (1, 2). Without a connected body, the
// second anchor is left unscaled.
JointSettings Joint::ScaledSettings() const {
    JointSettings scaled = _settings;
    scaled.Anchor = scaled.Anchor * Object().Scale();
    if (Rigidbody* connected = _connected.Get())
        scaled.ConnectedAnchor = scaled.ConnectedAnchor * connected->Object().Scale();
    return scaled;
}

void Joint::SetSettings(const JointSettings& settings) {
    _settings = settings;
    if (!_sim) return;
    // `_settings` never receives the measured values, so they have to come from the simulated
    // joint; sending the stored ones would shift the connection.
    JointSettings scaled = ScaledSettings();
    if (settings.ConnectsInPlace) {
        // Keep the anchor and offsets that were measured when the bodies were connected.
        scaled.ConnectedAnchor = _sim->Settings().ConnectedAnchor;
        scaled.LinearOffset = _sim->Settings().LinearOffset;
        scaled.AngularOffset = _sim->Settings().AngularOffset;
    }
    _sim->SetSettings(scaled);
}

void Joint::Connect(Rigidbody* connected) {
    _connected = connected;
    if (_sim) _sim->Connect(connected ? &connected->Sim() : nullptr);
}

// Passes on the speed alone, so unlike `SetSettings`, it doesn't apply the objects' current scales
// to the anchors. `SetTarget` works the same way.
void Joint::SetMotorSpeed(float speed) {
    _settings.MotorSpeed = speed;
    if (_sim) _sim->SetMotorSpeed(speed);
}

void Joint::SetTarget(Vector2 target) {
    _settings.Target = target;
    if (_sim) _sim->SetTarget(target);
}

Vector2 Joint::AnchorPoint() { return Sim().AnchorPoint(); }
Vector2 Joint::ConnectedAnchorPoint() { return Sim().ConnectedAnchorPoint(); }

}  // namespace Engine
