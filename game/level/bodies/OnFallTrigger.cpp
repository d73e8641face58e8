#include "game/level/bodies/OnFallTrigger.h"

#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPlatform.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(OnFallTrigger);

namespace {
// The steepest slope that counts as ground, in degrees.
constexpr float AngleThreshold = 5;
// How far above the object's lower edge the ground may touch it, in cells.
constexpr float FloorDetectionThreshold = 0.1f;
// How long the object must lie or fall before `StableGround` begins or ends, in seconds.
constexpr float FixTime = 0.1f;
}  // namespace

void OnFallTrigger::Describe(Description<OnFallTrigger>& fields) {
    fields.Add("CollisionMask", &OnFallTrigger::CollisionMask).Add("Audio", &OnFallTrigger::Audio);
}

void OnFallTrigger::OnCreated() {
    for (const auto& component : Object().Components()) {
        auto* collider = dynamic_cast<Collider*>(component.get());
        if (collider && !collider->IsTrigger()) _selfColliders.push_back(collider);
    }
}

bool OnFallTrigger::IsGround(const Collision& collision) const {
    static const float minNormalY = std::cos(AngleThreshold * std::numbers::pi_v<float> / 180);
    std::array<ContactPoint, 20> buffer;
    return std::ranges::any_of(collision.Contacts(buffer), [&](const ContactPoint& contact) {
        if (contact.Normal.SqrLength() > 0 && contact.Normal.Normalized().Y < minNormalY) return false;
        return std::ranges::all_of(_selfColliders, [&](const Ref<Collider>& own) {
            return !own || own->Bounds().Y >= contact.Point.Y - FloorDetectionThreshold;
        });
    });
}

void OnFallTrigger::OnCollisionEnter(const Collision& collision) {
    if (!CollisionMask.Has(collision.Other.Object().Layer()) || !CPlatform::TryGet(collision.Other)) return;
    if (IsGround(collision)) _platformsBeneath.push_back(collision.Other.Id());
}

void OnFallTrigger::OnCollisionExit(const Collision& collision) {
    // Compares ids, since a collider that has been destroyed can no longer say that it was a platform.
    if (std::erase(_platformsBeneath, collision.Other.Id()) == 0 || !_platformsBeneath.empty()) return;
    _timeToFix = FixTime;
    if (_state.Value() == FallStateEnum::UnstableGround) _state.Set(FallStateEnum::NoCollisions);
}

void OnFallTrigger::OnFixedStep() {
    bool isOnPlatform = !_platformsBeneath.empty();
    if (_state.Value() == FallStateEnum::NoCollisions) {
        if (!isOnPlatform) return;
        _timeToFix = FixTime;
        _state.Set(FallStateEnum::UnstableGround);
        if (Audio) Audio->Model().Event.Next(AudioEventEnum::GroundImpact);
        return;
    }
    bool isStable = _state.Value() == FallStateEnum::StableGround;
    if (isStable == isOnPlatform) {
        _timeToFix = FixTime;
        return;
    }
    _timeToFix -= Clocks::Current().Delta();
    if (_timeToFix > 0) return;
    _timeToFix = FixTime;
    _state.Set(isStable ? FallStateEnum::NoCollisions : FallStateEnum::StableGround);
}

}  // namespace Quarro
