#include "game/level/decor/WheelVisuals.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(WheelVisuals);

constexpr float DegreesPerRadian = 57.29578f;

void WheelVisuals::Describe(Description<WheelVisuals>& fields) {
    fields.Require("Body", &WheelVisuals::Body)
        .Add("Radius", &WheelVisuals::Radius)
        .Add("ContactDir", &WheelVisuals::ContactDir);
}

void WheelVisuals::OnFrame() {
    const Vector2 velocity = Body->Velocity();
    // The angle from the direction of movement to `ContactDir`, counter-clockwise.
    const float angle = std::atan2(velocity.X * ContactDir.Y - velocity.Y * ContactDir.X,
                                   velocity.X * ContactDir.X + velocity.Y * ContactDir.Y) *
                        DegreesPerRadian;
    // 180 and -180 degrees are the same direction, so both must turn the wheel the same way.
    const float rollSign = angle >= 0 && angle < 179 ? 1.0f : -1.0f;
    const float turn = Clocks::Current().Delta() * rollSign * velocity.Length() / Radius * DegreesPerRadian;
    Object().SetLocalRotation(Object().LocalRotation() + turn);
}

}  // namespace Quarro
