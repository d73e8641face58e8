#include "game/level/bodies/ManualPhysicsBody.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ManualPhysicsBody);

namespace {
constexpr float MaxVelocityChangePerStep = 5;
constexpr float MinPushOffVelocity = 0.01f;
// If Pelko rises faster than this relative to the platform below, he has jumped.
constexpr float MinJumpVelocity = 2;

// Pelko slides past corners only if he rises faster than this.
constexpr float MinRiseVelocityToSlide = 1;
// How far above his head he looks for corners.
constexpr float MaxLookUpDistance = 0.3f;
// The fraction of the overlap that he slides aside in each step.
constexpr float SlideFraction = 0.5f;
// Pelko still slides past a ceiling that reaches this far beyond the middle of his head.
constexpr float MiddleTolerance = 0.08f;

bool IsCeiling(const SimCollider& other, const SimCollider& head) {
    return !other.Settings().IsOneWay && other.Body().Type() == BodyTypeEnum::Static &&
           head.Body().GetPhysicsWorld().Layers().MayTouch(head.Layer(), other.Layer());
}

// Returns how far a ceiling at this height reaches over one side of Pelko's head: the left side if
// `directionX` is -1, the right one if it is 1. 0 if there is no ceiling, or if it also covers the middle of
// his head.
float CeilingOverlap(const SimCollider& head, const Rect& bounds, float height, float directionX) {
    const Vector2 from{bounds.Center().X - directionX * MiddleTolerance, height};
    const float length = bounds.Width / 2 + MiddleTolerance;
    std::array<PhysicsHit, 8> hits;
    for (const PhysicsHit& hit : head.Body().GetPhysicsWorld().RayCast(from, {directionX, 0}, length, hits,
                                                                       {.IncludesTriggers = false})) {
        if (IsCeiling(*hit.Sim, head)) return hit.Distance > 0 ? length - hit.Distance : 0;
    }
    return 0;
}

}  // namespace

void ManualPhysicsBody::WriteVelocity() {
    AxisFlags manualAxes = Body().ManualVelocityControl.Value();
    Vector2 target = Body().TargetVelocityRelative.Value();
    Vector2 velocity = Body().MeasuredVelocityAbsolute.Value();
    if (manualAxes.Horizontal) {
        if (std::abs(target.X) > MinPushOffVelocity)
            PlatformTarget().BackPressure().Execute(target.X * MainRigidBody->Settings().Mass * -2);
        velocity.X += std::clamp(target.X - Body().MeasuredVelocityRelative.Value().X,
                                 -MaxVelocityChangePerStep, MaxVelocityChangePerStep);
    }
    float platformVelocityY = Body().InheritedVelocity.Value().Y;
    float relativeVelocityY = Body().MeasuredVelocityRelative.Value().Y;
    if (manualAxes.Vertical) {
        velocity.Y = target.Y + platformVelocityY;
    } else if (platformVelocityY < 0 && relativeVelocityY > 0 && relativeVelocityY < MinJumpVelocity) {
        // When a lift starts to go down, Pelko goes down with it instead of falling after it.
        velocity.Y = platformVelocityY;
    }
    MainRigidBody->SetVelocity(velocity);
    if (manualAxes.Horizontal && velocity.Y > MinRiseVelocityToSlide) SlidePastCorner({target.X, velocity.Y});
}

void ManualPhysicsBody::SlidePastCorner(Vector2 velocity) {
    SimBody& body = MainRigidBody->Sim();
    if (body.Colliders().empty()) return;
    const SimCollider& head = *body.Colliders().front();
    Rect bounds = head.Bounds();
    // Pelko looks for corners no higher than he will rise.
    float gravity = -body.GetPhysicsWorld().Gravity().Y * body.Settings().GravityScale;
    float lookUpDistance = std::min(MaxLookUpDistance, velocity.Y * velocity.Y / (2 * gravity));
    float left = CeilingOverlap(head, bounds, bounds.Max().Y + lookUpDistance, -1);
    float right = CeilingOverlap(head, bounds, bounds.Max().Y + lookUpDistance, 1);
    // Never moves him against the direction in which he is steered. If there are ceilings on both sides, the
    // gap between them is too narrow for him.
    float shift = left > 0 && right == 0 && velocity.X >= 0   ? left
                  : right > 0 && left == 0 && velocity.X <= 0 ? -right
                                                              : 0;
    if (shift != 0) body.SetPose(body.Position() + Vector2{shift * SlideFraction, 0}, body.Angle());
}

void ManualPhysicsBody::ApplyVelocity(Vector2 newVelocity) {
    AxisFlags manualAxes = Body().ManualVelocityControl.Value();
    Vector2 velocity = MainRigidBody->Velocity();
    MainRigidBody->SetVelocity({manualAxes.Horizontal ? velocity.X : newVelocity.X,
                                manualAxes.Vertical ? velocity.Y : newVelocity.Y});
}

}  // namespace Quarro
