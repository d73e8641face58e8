#pragma once

#include "engine/animation/ParticleSystem.h"
#include "game/Namespaces.h"

namespace Quarro {

// Lets clips throw up particles at the right moment: a foot that scrapes, a paw that slips off a stone.
class ParticleSystemTrigger : public ComponentOf<ParticleSystemTrigger> {
public:
    static void Describe(Description<ParticleSystemTrigger>& fields);

    Ref<Engine::ParticleSystem> ParticleSystem;
    int Burst = 10;

    void Emit() { ParticleSystem->Emit(Burst); }
};

}  // namespace Quarro
