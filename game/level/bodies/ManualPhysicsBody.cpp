#include "game/level/bodies/ManualPhysicsBody.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ManualPhysicsBody);

namespace {
constexpr float MaxGainPerStep = 5;
constexpr float MinPushOffVelocity = 0.01f;
// Whoever rises faster than this from what carries him has jumped.
constexpr float MaxSlackVelocity = 2;
}  // namespace

void ManualPhysicsBody::WriteVelocity() {
    AxisFlags manual = Body().ManualVelocityControl.Value();
    Vector2 target = Body().TargetVelocityRelative.Value();
    Vector2 velocity = Body().MeasuredVelocityAbsolute.Value();
    if (manual.Horizontal) {
        if (std::abs(target.X) > MinPushOffVelocity)
            PlatformTarget().BackPressure().Execute(target.X * MainRigidBody->Settings().Mass * -2);
        velocity.X +=
            std::clamp(target.X - Body().MeasuredVelocityRelative.Value().X, -MaxGainPerStep, MaxGainPerStep);
    }
    float carried = Body().InheritedVelocity.Value().Y;
    float rise = Body().MeasuredVelocityRelative.Value().Y;
    bool stands = std::abs(target.X) <= MinPushOffVelocity && rise < MaxSlackVelocity;
    if (manual.Vertical) {
        velocity.Y = target.Y + carried;
    } else if (stands && carried < 0 && rise > 0) {
        // A lift that turns at the top takes him down with it. Who runs there keeps his swing: it helps him
        // over the edge.
        velocity.Y = carried;
    }
    MainRigidBody->SetVelocity(velocity);
}

void ManualPhysicsBody::ApplyVelocity(Vector2 impulse) {
    AxisFlags manual = Body().ManualVelocityControl.Value();
    Vector2 velocity = MainRigidBody->Velocity();
    MainRigidBody->SetVelocity(
        {manual.Horizontal ? velocity.X : impulse.X, manual.Vertical ? velocity.Y : impulse.Y});
}

}  // namespace Quarro
