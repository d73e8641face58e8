#pragma once

#include "engine/animation/ParticleEmitter.h"
#include "engine/graphics/Drawable.h"

namespace Engine {

// Particles in the world. Their settings are the fields of `ParticleEmitter`.
class ParticleSystem : public ComponentOf<ParticleSystem, Drawable>, public ParticleEmitter {
public:
    static void Describe(Description<ParticleSystem>& fields);

    ParticleSystem() : ParticleEmitter(*this, 1) {}

    void Draw(const DrawPass& pass) override;
    void OnEnabled() override { Begin(); }
    void OnLateFrame() override { Advance(); }
};

}  // namespace Engine
