/*
 * Configures loose objects that aren't held by a tile: they empty the tile at their own cell, take
 * their mass from their item and move while the level is simulating. The dynamite variant goes
 * through the same steps with its own item type and then arms the explosive.
 */
#include "game/mechanics/boxes/MovableObjects.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/BoxMechanicsItems.h"
#include "game/content/tiles/CTile.h"

namespace Quarro {

REGISTER_COMPONENT(MovableBlockMechanicsObject);
REGISTER_COMPONENT(MovableDynamiteMechanicsObject);

void MovableBlockMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

void MovableBlockMechanicsObject::ConfigureMovableObject(float mass) {
    ConfigureLooseObject(mass);
    // `OnCreated` left the body kinematic. This follows `Simulating` both ways, so the body is
    // also held still again if the simulation stops.
    Contract()
        .Simulating.Subscribe([this](bool isSimulating) { ActiveBody->SetKinematic(!isSimulating); })
        .AddTo(UntilDestroyed);
}

void MovableBlockMechanicsObject::ConfigureInternal() {
    // `ItemAs` casts to a reference, so an item of the wrong type throws `std::bad_cast`.
    ConfigureMovableObject(ItemAs<MovableBlockMechanicsItem>().Mass);
}

void MovableDynamiteMechanicsObject::ConfigureInternal() {
    const auto& item = ItemAs<MovableDynamiteMechanicsItem>();
    ConfigureMovableObject(item.Mass);
    Arm(item.ExplosiveSettings);
}

}  // namespace Quarro
