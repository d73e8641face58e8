#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/animation/Tween.h"
#include "engine/flow/Task.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Shows that a tile will break in a moment: it shakes, cracks and crumbles.
class TileBreakEffect : public ComponentOf<TileBreakEffect> {
public:
    static void Describe(Description<TileBreakEffect>& fields);

    // The object that shakes.
    Ref<SceneObject> GraphicsBase;
    // Particles to play while the object shakes. Optional.
    std::vector<Ref<ParticleSystem>> Particles;
    // Shows the sprites in `Cracks` one after the other, each for the same time. Optional.
    Ref<SpriteRenderer> View;
    std::vector<std::shared_ptr<Sprite>> Cracks;

    void PlayBreakEffect(float duration);

private:
    Task<> ShowCracks(float secondsPerCrack);

    Tween _shakeTween;
};

}  // namespace Quarro
