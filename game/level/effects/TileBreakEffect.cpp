/*
 * Runs the shaking, the particles and the cracks side by side, all fitted to the one duration
 * given to `PlayBreakEffect`.
 */
#include "game/level/effects/TileBreakEffect.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(TileBreakEffect);

void TileBreakEffect::Describe(Description<TileBreakEffect>& fields) {
    fields.Require("GraphicsBase", &TileBreakEffect::GraphicsBase)
        .Add("Particles", &TileBreakEffect::Particles)
        .Add("View", &TileBreakEffect::View)
        .Add("Cracks", &TileBreakEffect::Cracks);
}

void TileBreakEffect::PlayBreakEffect(float duration) {
    constexpr float Strength = 0.05f;
    _shakeTween = ShakePosition(*GraphicsBase, {Strength, Strength}, duration);
    for (const Ref<ParticleSystem>& particles : Particles) {
        particles->Duration = duration;
        particles->Play();
    }
    // The check for cracks also prevents a division by zero. With 3 cracks and a duration of 1.5,
    // each is shown for 0.5 seconds. The task belongs to `UntilDestroyed` because it keeps using
    // the component's fields between waits.
    if (View && !Cracks.empty())
        UntilDestroyed.Run(ShowCracks(duration / static_cast<float>(Cracks.size())), "a tile that cracks");
}

Task<> TileBreakEffect::ShowCracks(float secondsPerCrack) {
    for (const std::shared_ptr<Sprite>& crack : Cracks) {
        View->Sprite = crack;
        co_await Delay(secondsPerCrack);
    }
}

}  // namespace Quarro
