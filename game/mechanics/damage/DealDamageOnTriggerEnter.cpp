/*
 * Filters those who enter the trigger and asks their `CHealth` to apply damage. The checks run at
 * the moment of entry, and `_damagedObjectsInside` remembers who was hurt until `OnTriggerExit`
 * reports that a collider has left.
 */
#include "game/mechanics/damage/DealDamageOnTriggerEnter.h"

#include "engine/scene/RegisterComponent.h"

#include <cmath>
#include <numbers>

namespace Quarro {

REGISTER_COMPONENT(DealDamageOnTriggerEnter);

void DealDamageOnTriggerEnter::Describe(Description<DealDamageOnTriggerEnter>& fields) {
    using Self = DealDamageOnTriggerEnter;
    fields.Add("Algorithm", &Self::Algorithm)
        .Add("RigidBody", &Self::RigidBody)
        .Add("DamageArea", &Self::DamageArea)
        .Add("DamageType", &Self::DamageType)
        .Add("Amount", &Self::Amount)
        .Add("Power", &Self::Power);
}

bool DealDamageOnTriggerEnter::IsDeadly(const SceneObject& other) const {
    constexpr float MinFallVelocity = 0.01f;
    // `DamageOnFall` needs `RigidBody` to be set. A speed of -0.005 still counts as rest, so
    // jitter doesn't hurt.
    if (Algorithm == AlgorithmEnum::DamageOnFall && RigidBody->Velocity().Y >= -MinFallVelocity) return false;
    return IsDeadlyArea(other);
}

bool DealDamageOnTriggerEnter::IsDeadlyArea(const SceneObject& other) const {
    if (DamageArea == DamageAreaEnum::Everywhere) return true;
    static const float minCosine = std::cos(30 * std::numbers::pi_v<float> / 180);
    Vector2 offset = (other.Position() - Object().Position()).XY();
    // An offset of (0.5, -1) passes, as 1 > 1.118 * 0.866 = 0.97; (1, -1) fails, as 1 < 1.22.
    // Equal positions have no direction and would fail the comparison, so they are accepted
    // separately.
    return offset == Vector2() || -offset.Y > offset.Length() * minCosine;
}

void DealDamageOnTriggerEnter::OnTriggerEnter(Collider& own, Collider& other) {
    if (!IsActive() || !IsOwnTrigger(*this, own)) return;
    Held<CHealth> health(CHealth::TryGet(other));
    if (!health || health->IsDead.Value() || !IsDeadly(other.Object())) return;
    // Comes after the other checks, so that somebody who is spared isn't recorded as hurt.
    if (!_damagedObjectsInside.Enter(*health, other)) return;
    health->ApplyDamage.Execute({DamageType, Amount, Power, [this] { OnDamage.Next(); }, {}});
}

void DealDamageOnTriggerEnter::OnTriggerExit(Collider&, Collider& other) {
    _damagedObjectsInside.Leave(other);
}

}  // namespace Quarro
