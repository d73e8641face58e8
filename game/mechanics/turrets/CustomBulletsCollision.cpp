/*
 * Puts the template's `CollideWith` setting into a contract on the object, where `Bullet` looks it
 * up on contact. The contract's lifetime is tied to this component.
 */
#include "game/mechanics/turrets/CustomBulletsCollision.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(CustomBulletsCollision);

void CustomBulletsCollision::Describe(Description<CustomBulletsCollision>& fields) {
    fields.Add("CollideWith", &CustomBulletsCollision::CollideWith);
}

void CustomBulletsCollision::OnCreated() {
    Held<CCustomBulletsCollision> contract = CCustomBulletsCollision::GetOrCreate(*this);
    contract->AddTo(UntilDestroyed);
    contract->Configure(CollideWith);
}

}  // namespace Quarro
