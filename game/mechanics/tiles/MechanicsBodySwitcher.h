#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

class CHealth;
class CMechanics;

// Switches between an object's two bodies: one while it is buried in its tile, the other once it is in the
// open. Hides them when the object is broken.
class MechanicsBodySwitcher : public ComponentOf<MechanicsBodySwitcher> {
public:
    enum class ObjectState { InCell, Active, Broken };
    static void Describe(Description<MechanicsBodySwitcher>& fields);

    // Either body may be missing.
    Ref<SceneObject> InCellBody;
    Ref<SceneObject> ActiveBody;
    // Played where the body was when it broke.
    std::vector<Ref<ParticleSystem>> DestructionParticles;

    // Call one of these, once: the first for objects that may be buried in a tile, the second for all others.
    void Configure(const CMechanics& contract);
    void Configure(const CHealth& health);

private:
    void Show(ObjectState state);
};

}  // namespace Quarro
