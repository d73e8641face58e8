/*
 * Joins a `ParticleEmitter` to a canvas graphic, which supplies the draw options and the final
 * colour.
 */
#include "engine/ui/UiParticles.h"

#include "engine/data/Describe.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(UiParticles);

void UiParticles::Describe(Description<UiParticles>& fields) {
    fields.Include<UiGraphic>().Include<ParticleEmitter>();
}

// The graphic base is constructed before the emitter, so it already exists when `*this` is passed
// on.
UiParticles::UiParticles() : ParticleEmitter(*this, Engine::Sprite::DefaultPixelsPerUnit) {
    CatchesPointer = false;
    InRealTime = true;
}

void UiParticles::Draw(const UiPass& pass) {
    ParticleEmitter::Draw(pass.Queue, MakeDrawOptions(pass), FinalColor(pass));
}

}  // namespace Engine
