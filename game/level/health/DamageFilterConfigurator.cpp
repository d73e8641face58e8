/*
 * Passes the damage settings of a template on to the health of the target object when the
 * component starts.
 */
#include "game/level/health/DamageFilterConfigurator.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(DamageFilterConfigurator);

void DamageFilterConfigurator::Describe(Description<DamageFilterConfigurator>& fields) {
    fields.Add("Target", &DamageFilterConfigurator::Target)
        .Add("DamageSettings", &DamageFilterConfigurator::DamageSettings);
}

void DamageFilterConfigurator::OnStarted() {
    Held<CHealth> health = CHealth::GetOrCreate(Target ? *Target : Object());
    health->AddTo(UntilDestroyed);
    // Replaces the whole filter, so entries set earlier don't add up with these.
    health->DamageFilter.Set(DamageSettings);
}

}  // namespace Quarro
