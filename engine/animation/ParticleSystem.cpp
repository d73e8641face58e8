/*
 * Puts `ParticleEmitter` into the scene as a drawable component: the fields of both bases are
 * described together, and `Color` tints the particles.
 */
#include "engine/animation/ParticleSystem.h"

#include "engine/data/Describe.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(ParticleSystem);

void ParticleSystem::Describe(Description<ParticleSystem>& fields) {
    fields.Include<Drawable>().Include<ParticleEmitter>();
}

void ParticleSystem::Draw(const DrawPass& pass) {
    ParticleEmitter::Draw(pass.Queue, MakeDrawOptions(pass), Color);
}

}  // namespace Engine
