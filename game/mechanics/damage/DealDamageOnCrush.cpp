/*
 * Judges a touch at the moment something enters the trigger. The body must be higher than the
 * middle of what it touched, and that must have a living `CHealth`; its speed then becomes the
 * damage's power, and `OnDamage` goes along as a callback of the request.
 */
#include "game/mechanics/damage/DealDamageOnCrush.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/PhysicsUtils.h"
#include "game/level/bodies/TriggerOccupants.h"
#include "game/level/health/CHealth.h"

namespace Quarro {

REGISTER_COMPONENT(DealDamageOnCrush);

void DealDamageOnCrush::Describe(Description<DealDamageOnCrush>& fields) {
    fields.Require("Body", &DealDamageOnCrush::Body).Add("Amount", &DealDamageOnCrush::Amount);
}

void DealDamageOnCrush::OnTriggerEnter(Collider& own, Collider& other) {
    if (!IsActive() || !IsOwnTrigger(*this, own)) return;
    if (Body->Position().Y <= other.Bounds().Center().Y) return;
    Held<CHealth> health(CHealth::TryGet(other));
    if (!health || health->IsDead.Value()) return;
    float gravity = GetWorld().System<Physics>().Gravity().Y;
    // With gravity -10, a body coming down at 10 cells per second gives 10 * 10 / (2 * 10) = 5
    // cells.
    float height = Utils::PhysicsUtils::FallHeightByVelocity(Body->Velocity().Y, gravity);
    health->ApplyDamage.Execute(
        {DamageTypeEnum::CrushFromAbove, Amount, height, [this] { OnDamage.Next(); }, {}});
}

}  // namespace Quarro
