#pragma once

#include "engine/animation/ParticleSystem.h"
#include "game/content/objects/DecorationObject.h"

namespace Quarro {

// Fills a part of the level with particles: dust, drips, sparks. They are as dense in any size.
class ParticlesEffectObject : public ComponentOf<ParticlesEffectObject, DecorationObject> {
public:
    static void Describe(Description<ParticlesEffectObject>& fields);

    // Its rate is that of one cell.
    Ref<ParticleSystem> Particles;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    // From its own place.
    Rect _rect;
};

}  // namespace Quarro
