/*
 * Moves a joint's target along a circle, once per frame. The angle comes from the clock instead of
 * being added up, so uneven frames cause no drift.
 */
#include "game/level/bodies/TestPlatform.h"

#include "engine/flow/Clocks.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(TestPlatform);

void TestPlatform::Describe(Description<TestPlatform>& fields) {
    fields.Require("TargetJoint", &TestPlatform::_targetJoint)
        .Add("Radius", &TestPlatform::_radius)
        .Add("Frequency", &TestPlatform::_frequency)
        .Add("Seed", &TestPlatform::_seed);
}

// The circle lies in the object's local space and moves along with it. With a radius of 2, 90
// degrees gives the local point (0, 2).
Vector2 TestPlatform::GetTargetByAngle(float degrees) const {
    constexpr float HalfTurn = 180;
    const float angle = degrees * std::numbers::pi_v<float> / HalfTurn;
    return Object().LocalToWorld().TransformPoint({_radius * std::cos(angle), _radius * std::sin(angle)});
}

void TestPlatform::OnFrame() {
    constexpr double FullTurn = 360;
    // Drops whole turns, which would cost precision after hours of play.
    const double turn = std::fmod(Clocks::Current().Now() * _frequency, 1.0);
    // At 0.5 turns per second, 5 seconds make 2.5 turns. The remaining 0.5 gives 180 degrees, and
    // a seed of 30 makes it 210.
    _targetJoint->SetTarget(GetTargetByAngle(_seed + static_cast<float>(turn * FullTurn)));
}

}  // namespace Quarro
