#pragma once

#include "engine/animation/ParticleSystem.h"
#include "game/content/objects/DecorationObject.h"

namespace Quarro {

// Fills an area of the level with particles, such as dust, drips or sparks. Their density is the same for
// areas of any size.
class ParticlesEffectObject : public ComponentOf<ParticlesEffectObject, DecorationObject> {
public:
    static void Describe(Description<ParticlesEffectObject>& fields);

    // In the template, `Rate` is the number of particles per second in one cell.
    Ref<ParticleSystem> Particles;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    // The area filled with particles, relative to the object's position.
    Rect _rect;
};

}  // namespace Quarro
