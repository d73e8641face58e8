/*
 * Links an `ImpactTrigger` to the `CHealth` of the same object: each height it emits becomes a
 * request for 1 point of damage.
 */
#include "game/mechanics/damage/ReceiveDamageOnFall.h"

#include "engine/scene/RegisterComponent.h"
#include "game/level/health/CHealth.h"

namespace Quarro {

REGISTER_COMPONENT(ReceiveDamageOnFall);

void ReceiveDamageOnFall::Describe(Description<ReceiveDamageOnFall>& fields) {
    fields.Add("ImpactTrigger", &ReceiveDamageOnFall::ImpactTrigger);
}

void ReceiveDamageOnFall::OnCreated() {
    if (!ImpactTrigger) ImpactTrigger = Object().Need<Quarro::ImpactTrigger>();
    Held<CHealth> health = CHealth::GetOrCreate(*this);
    health->AddTo(UntilDestroyed);
    // The lambda holds a plain pointer, so the contract and this subscription are both tied to
    // `UntilDestroyed`.
    ImpactTrigger
        ->Subscribe([health = health.Get()](float height) {
            health->ApplyDamage.Execute({DamageTypeEnum::ImpactWithGround, 1, height, {}, {}});
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
