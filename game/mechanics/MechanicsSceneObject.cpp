/*
 * Attaches the object to its shared contract, and ends the simulation while the object still
 * exists, before destroying it.
 */
#include "game/mechanics/MechanicsSceneObject.h"

#include "engine/scene/SceneObject.h"

namespace Quarro {

void MechanicsSceneObject::OnCreated() {
    _contract = CMechanics::GetOrCreate(*this);
    _contract->AddTo(UntilDestroyed);
}

void MechanicsSceneObject::RemoveFromScene() {
    _contract->Simulating.Set(false);
    Object().Destroy();
}

}  // namespace Quarro
