#include "game/level/bodies/ManualPhysicsBody.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ManualPhysicsBody);

namespace {
constexpr float MaxGainPerStep = 5;
constexpr float MinPushOffVelocity = 0.01f;
}  // namespace

void ManualPhysicsBody::WriteVelocity() {
    AxisFlags manual = Body().ManualVelocityControl.Value();
    Vector2 target = Body().TargetVelocityRelative.Value();
    Vector2 velocity = Body().MeasuredVelocityAbsolute.Value();
    if (manual.Horizontal) {
        if (std::abs(target.X) > MinPushOffVelocity)
            PlatformTarget().BackPressure().Execute(target.X * MainRigidBody->Mass() * -2);
        velocity.X +=
            std::clamp(target.X - Body().MeasuredVelocityRelative.Value().X, -MaxGainPerStep, MaxGainPerStep);
    }
    if (manual.Vertical) velocity.Y = target.Y + Body().InheritedVelocity.Value().Y;
    MainRigidBody->SetVelocity(velocity);
}

void ManualPhysicsBody::ApplyVelocity(Vector2 impulse) {
    AxisFlags manual = Body().ManualVelocityControl.Value();
    Vector2 velocity = MainRigidBody->Velocity();
    MainRigidBody->SetVelocity(
        {manual.Horizontal ? velocity.X : impulse.X, manual.Vertical ? velocity.Y : impulse.Y});
}

}  // namespace Quarro
