/*
 * Feeds solid collisions and trigger contacts into `ProcessCollision`, which decides by layer and
 * chance whether the object's own `CHealth` takes damage. `OnCreated` must run before the first
 * touch, because it obtains that contract.
 */
#include "game/mechanics/damage/ReceiveDamageOnCollision.h"

#include "engine/base/Random.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/TriggerOccupants.h"

namespace Quarro {

REGISTER_COMPONENT(ReceiveDamageOnCollision, Collider);

void ReceiveDamageOnCollision::Describe(Description<ReceiveDamageOnCollision>& fields) {
    using Self = ReceiveDamageOnCollision;
    fields.Add("Probability", &Self::Probability)
        .Add("Mask", &Self::Mask)
        .Add("DamageType", &Self::DamageType)
        .Add("Amount", &Self::Amount)
        .Add("Power", &Self::Power);
}

void ReceiveDamageOnCollision::OnCreated() {
    _health = CHealth::GetOrCreate(*this);
    _health->AddTo(UntilDestroyed);
}

void ReceiveDamageOnCollision::OnCollisionEnter(const Collision& collision) {
    ProcessCollision(collision.Other);
}

void ReceiveDamageOnCollision::OnTriggerEnter(Collider& own, Collider& other) {
    // Two triggers that overlap aren't a touch: the other collider must be solid.
    if (IsOwnTrigger(*this, own) && !other.IsTrigger()) ProcessCollision(other);
}

void ReceiveDamageOnCollision::ProcessCollision(const Collider& other) {
    // The random number is drawn before the layer is checked, so touches on other layers also
    // advance the gameplay sequence. The default `Mask` has no layers, so nothing hurts until it
    // is set.
    if (!IsActive() || Random::Gameplay().Value() > Probability || !Mask.Has(other.Object().Layer())) return;
    _health->ApplyDamage.Execute({DamageType, Amount, Power, {}, {}});
}

}  // namespace Quarro
