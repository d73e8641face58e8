#pragma once

#include "engine/animation/ParticleSystem.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

class CHealth;
class CMechanics;

// Shows one of an object's two bodies: `InCellBody` while it is buried in a tile, `ActiveBody` once it is in
// the open. If it breaks in the open, hides the body and plays `DestructionParticles`.
class MechanicsBodySwitcher : public ComponentOf<MechanicsBodySwitcher> {
public:
    enum class ObjectState { InCell, Active, Broken };
    static void Describe(Description<MechanicsBodySwitcher>& fields);

    // Either body may be missing.
    Ref<SceneObject> InCellBody;
    Ref<SceneObject> ActiveBody;
    // Played at the position of `ActiveBody`.
    std::vector<Ref<ParticleSystem>> DestructionParticles;

    // Call one of these, once. Only objects with a `CMechanics` can be buried in a tile; for all others, pass
    // their health.
    void Configure(const CMechanics& contract);
    void Configure(const CHealth& health);

private:
    void Show(ObjectState state);
};

}  // namespace Quarro
