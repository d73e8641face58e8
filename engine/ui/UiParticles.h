#pragma once

#include "engine/animation/ParticleEmitter.h"
#include "engine/ui/UiGraphic.h"

namespace Engine {

// Particles on a canvas. They keep playing while the game is paused, unless `InRealTime` is switched off.
class UiParticles : public ComponentOf<UiParticles, UiGraphic>, public ParticleEmitter {
public:
    static void Describe(Description<UiParticles>& fields);

    UiParticles();

    void Draw(const UiPass& pass) override;
    void OnEnabled() override { Begin(); }
    void OnLateFrame() override { Advance(); }
};

}  // namespace Engine
