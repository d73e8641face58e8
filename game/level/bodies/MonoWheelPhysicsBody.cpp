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
    AxisFlags manual = Body().ManualVelocityControl.Value();
    Vector2 target = Body().TargetVelocityRelative.Value();
    Vector2 measured = Body().MeasuredVelocityAbsolute.Value();
    if (manual.Horizontal || manual.Vertical) {
        ApplyVelocity({manual.Horizontal ? target.X : measured.X, manual.Vertical ? target.Y : measured.Y});
    }
    // The rim moves at the target speed. Rolling to the right is clockwise, which is negative.
    float turn = -target.X / WheelCollider->Radius() * 180 / std::numbers::pi_v<float>;
    WheelRigidBody->SetAngularVelocity(manual.Horizontal ? 0 : turn);
}

void MonoWheelPhysicsBody::ApplyVelocity(Vector2 impulse) {
    MainRigidBody->SetVelocity(impulse);
    WheelRigidBody->SetVelocity(impulse);
}

}  // namespace Quarro
