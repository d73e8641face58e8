/*
 * Sets up spikes that are always out and spikes that come and go. The first kind empties the tile
 * in its own cell; the second leaves its timing to PeriodicMechanicsObject and supplies the
 * animation and the collider switch.
 */
#include "game/mechanics/spikes/SpikesMechanicsObjects.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/tiles/CTile.h"

namespace Quarro {

REGISTER_COMPONENT(SpikesMechanicsObject);
REGISTER_COMPONENT(PeriodicSpikesMechanicsObject);

static const AnimatorKey IsOn("IsOn");

void SpikesMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

void PeriodicSpikesMechanicsObject::Describe(Description<PeriodicSpikesMechanicsObject>& fields) {
    fields.Include<PeriodicMechanicsObject>().Require("Collider", &PeriodicSpikesMechanicsObject::Collider);
}

void PeriodicSpikesMechanicsObject::ConfigureInternal() {
    FollowTransformations();
    PeriodicMechanicsObject::ConfigureInternal();
}

void PeriodicSpikesMechanicsObject::Animate(bool isAppearing, bool) {
    // The flag is a lasting state, not a trigger, so immediate and gradual changes are handled
    // alike.
    if (Animator) Animator->SetBool(IsOn, isAppearing);
}

}  // namespace Quarro
