#pragma once

#include "engine/animation/ParticleSystem.h"
#include "game/content/objects/DecorationObject.h"

namespace Quarro {

// Fills a part of the level with particles: dust, drips, sparks. They are equally dense at any size.
class ParticlesEffectObject : public ComponentOf<ParticlesEffectObject, DecorationObject> {
public:
    static void Describe(Description<ParticlesEffectObject>& fields);

    // Its rate in the template is for one cell.
    Ref<ParticleSystem> Particles;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    // Relative to its own position.
    Rect _rect;
};

}  // namespace Quarro
