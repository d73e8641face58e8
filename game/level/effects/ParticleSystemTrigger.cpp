/*
 * Registers `Emit` by name beside the fields, so that it can be called from data; the particle
 * system is required because `Emit` uses it unchecked.
 */
#include "game/level/effects/ParticleSystemTrigger.h"

#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(ParticleSystemTrigger);

void ParticleSystemTrigger::Describe(Description<ParticleSystemTrigger>& fields) {
    fields.Require("ParticleSystem", &ParticleSystemTrigger::ParticleSystem)
        .Add("Burst", &ParticleSystemTrigger::Burst)
        .Method<&ParticleSystemTrigger::Emit>("Emit");
}

}  // namespace Quarro
