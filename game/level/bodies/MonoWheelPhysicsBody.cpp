/*
 * Moves a body and its wheel in one of two ways. Axes under manual control get their target as a
 * linear velocity, which `ApplyVelocity` gives to both bodies alike. Otherwise, `WriteVelocity`
 * only spins the wheel.
 */
#include "game/level/bodies/MonoWheelPhysicsBody.h"

#include "engine/scene/RegisterComponent.h"

#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(MonoWheelPhysicsBody);

void MonoWheelPhysicsBody::Describe(Description<MonoWheelPhysicsBody>& fields) {
    fields.Require("WheelRigidBody", &MonoWheelPhysicsBody::WheelRigidBody)
        .Require("WheelCollider", &MonoWheelPhysicsBody::WheelCollider);
}

void MonoWheelPhysicsBody::WriteVelocity() {
    AxisFlags manualAxes = Body().ManualVelocityControl.Value();
    Vector2 target = Body().TargetVelocityRelative.Value();
    Vector2 measured = Body().MeasuredVelocityAbsolute.Value();
    if (manualAxes.Horizontal || manualAxes.Vertical) {
        ApplyVelocity(
            {manualAxes.Horizontal ? target.X : measured.X, manualAxes.Vertical ? target.Y : measured.Y});
    }
    // The rim moves at the target speed. Rolling to the right is clockwise, which is negative.
    float angularVelocity = -target.X / WheelCollider->Radius() * 180 / std::numbers::pi_v<float>;
    // With a target of 2 and a radius of 0.5, the wheel turns at -4 radians, or about -229
    // degrees, per second. Under manual horizontal control it doesn't spin.
    WheelRigidBody->SetAngularVelocity(manualAxes.Horizontal ? 0 : angularVelocity);
}

void MonoWheelPhysicsBody::ApplyVelocity(Vector2 newVelocity) {
    MainRigidBody->SetVelocity(newVelocity);
    WheelRigidBody->SetVelocity(newVelocity);
}

}  // namespace Quarro
