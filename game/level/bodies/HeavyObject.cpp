/*
 * Looks for ground in periodic scans, and connects the joint to the ground's body once ground has
 * been known for `TimeToFix`. `OnFall` announces the landing, so it comes before the joint is
 * fixed. A scan without ground, `SetHeavy(false)` and disabling all end in `Release`, which
 * detaches the object and restarts the wait.
 */
#include "game/level/bodies/HeavyObject.h"

#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPlatform.h"

#include <array>

namespace Quarro {

REGISTER_COMPONENT(HeavyObject, Collider, Joint);

void HeavyObject::Describe(Description<HeavyObject>& fields) {
    fields.Add("CollisionMask", &HeavyObject::CollisionMask);
}

void HeavyObject::OnCreated() {
    _collider = Object().Need<Collider>();
    _joint = Object().Need<Joint>();
    _joint->SetEnabled(false);
    Rect bounds = _collider->Bounds();
    // Without the object's position, the rectangle can be placed wherever the object is during a
    // later scan.
    _rect = {bounds.X - Object().Position().X, bounds.Y - Object().Position().Y, bounds.Width, bounds.Height};
    // Spreads the scans of many objects over several steps.
    _secondsUntilScan = Random::Gameplay().Range(0.0f, ScanPeriod);
}

void HeavyObject::SetHeavy(bool isHeavy) {
    _isHeavy = isHeavy;
    if (!isHeavy) Release();
}

void HeavyObject::OnDisabled() { Release(); }

void HeavyObject::Release() {
    _ground = nullptr;
    _secondsAtRest = 0;
    // Only a fixed joint needs detaching, so `Release` may run on every scan that finds no ground.
    if (!std::exchange(_isFixed, false)) return;
    _joint->SetEnabled(false);
    _joint->Connect(nullptr);
}

void HeavyObject::OnFixedStep() {
    float seconds = Clocks::Current().Delta();
    _secondsUntilScan -= seconds;
    if (_secondsUntilScan <= 0) {
        // Adding the period keeps the overshoot: if the timer has reached -0.01, the next scan is
        // due in 0.05 seconds rather than 0.06.
        _secondsUntilScan += ScanPeriod;
        Rigidbody* ground = _isHeavy ? FindGround() : nullptr;
        if (!ground) {
            Release();
        } else if (!std::exchange(_ground, Ref<Rigidbody>(ground))) {
            // Runs only if there was no ground before. Passing from one ground body to another
            // updates `_ground` without another event, and `_secondsAtRest` keeps counting.
            OnFall.Next();
        }
    }
    if (!_ground || _isFixed) return;
    _secondsAtRest += seconds;
    if (_secondsAtRest < TimeToFix) return;
    _isFixed = true;
    _joint->Connect(_ground.Get());
    _joint->SetEnabled(true);
}

Rigidbody* HeavyObject::FindGround() {
    constexpr float RayLength = 0.1f;
    auto& physics = GetWorld().System<Physics>();
    // The rays start 0.01 below the collider's lower edge and end 0.11 below it.
    Vector2 corner = Object().Position().XY() + _rect.Min() - Vector2(0, 0.01f);
    std::array<PhysicsHit, 10> left, right;
    auto castDown = [&](float fraction, std::span<PhysicsHit> hits) {
        return physics.RayCast(corner + Vector2(_rect.Width * fraction, 0), {0, -1}, RayLength, hits,
                               {CollisionMask});
    };
    auto groundOf = [&](const PhysicsHit& hit) -> Rigidbody* {
        CPlatform* platform = hit.Collider == _collider.Get() ? nullptr : CPlatform::TryGet(hit.Collider);
        return platform && CanFixHeavyObject(platform->Options) ? platform->Rigidbody.Get() : nullptr;
    };
    // The object must rest on the same body near both of its ends.
    std::span<PhysicsHit> rightHits = castDown(0.85f, right);
    for (const PhysicsHit& hit : castDown(0.15f, left)) {
        Rigidbody* ground = groundOf(hit);
        if (!ground) continue;
        for (const PhysicsHit& other : rightHits) {
            // `ground` isn't null here, so a hit that offers no ground can't match.
            if (groundOf(other) == ground) return ground;
        }
    }
    return nullptr;
}

}  // namespace Quarro
