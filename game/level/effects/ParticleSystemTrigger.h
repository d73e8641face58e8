#pragma once

#include "engine/animation/ParticleSystem.h"
#include "game/Namespaces.h"

namespace Quarro {

// Lets clips emit particles at the right moment, for instance when a foot scrapes or a paw slips off a stone.
class ParticleSystemTrigger : public ComponentOf<ParticleSystemTrigger> {
public:
    static void Describe(Description<ParticleSystemTrigger>& fields);

    Ref<Engine::ParticleSystem> ParticleSystem;
    int Burst = 10;

    void Emit() { ParticleSystem->Emit(Burst); }
};

}  // namespace Quarro
