#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

class CHealth;
class CMechanics;

// Shows a thing as it lies in its tile, as it moves when it has come out, or how it breaks.
class MechanicsBodySwitcher : public ComponentOf<MechanicsBodySwitcher> {
public:
    enum class ObjectState { InCell, Active, Broken };
    static void Describe(Description<MechanicsBodySwitcher>& fields);

    // Each may be missing.
    Ref<SceneObject> InCellBody;
    Ref<SceneObject> ActiveBody;
    // Play where the body was when it broke.
    std::vector<Ref<ParticleSystem>> DestructionParticles;

    // One of them, once: for what may lie in a tile, and for what never does.
    void Configure(const CMechanics& contract);
    void Configure(const CHealth& health);

private:
    void Show(ObjectState state);
};

}  // namespace Quarro
