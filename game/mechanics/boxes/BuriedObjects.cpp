/*
 * Sets up boxes, dynamite and balls that can fall out of a tile. Their `ConfigureInternal` takes
 * mass and delay from the item, dynamite by way of the box, and hands them to
 * `ConfigureBuriedObject`. That passes the mass to the loose-object base and the delay to
 * `DropFromTile`, whose drops are then published to the level.
 */
#include "game/mechanics/boxes/BuriedObjects.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/BoxMechanicsItems.h"
#include "game/mechanics/MechanicsContextModel.h"

namespace Quarro {

REGISTER_COMPONENT(StaticBoxMechanicsObject);
REGISTER_COMPONENT(StaticDynamiteMechanicsObject);
REGISTER_COMPONENT(BallMechanicsObject);

void BuriedMechanicsObject::Describe(Description<BuriedMechanicsObject>& fields) {
    fields.Include<LooseMechanicsObject>().Require("DropFromTile", &BuriedMechanicsObject::DropFromTile);
}

void BuriedMechanicsObject::ConfigureBuriedObject(float mass, float fallDelay) {
    ConfigureLooseObject(mass);
    DropFromTile->Configure(Contract(), fallDelay);
    DropFromTile->OnDrop
        .Subscribe([this] {
            Context().Publish<DropFromTileEvent>(Ref<MechanicsSceneObject>(*this), Object().Position().XY());
        })
        .AddTo(UntilDestroyed);
}

void BuriedMechanicsObject::LinkToTiles(const GetTile& getTile) {
    MechanicsSceneObject::LinkToTiles(getTile);
    Vector2 position = GridPosition.Value();
    // The object's own tile and the one below it: for (3, 5), these are (3, 5) and (3, 4).
    DropFromTile->LinkToTiles(getTile(position), getTile(position - Vector2(0, 1)));
}

void StaticBoxMechanicsObject::ConfigureInternal() {
    const auto& item = ItemAs<StaticBoxMechanicsItem>();
    ConfigureBuriedObject(item.Mass, item.FallDelay);
}

void StaticDynamiteMechanicsObject::ConfigureInternal() {
    // Reads the same item as a `StaticBoxMechanicsItem`, so the dynamite's item must be one too.
    StaticBoxMechanicsObject::ConfigureInternal();
    Arm(ItemAs<StaticDynamiteMechanicsItem>().ExplosiveSettings);
}

void BallMechanicsObject::ConfigureInternal() {
    const auto& item = ItemAs<BallMechanicsItem>();
    ConfigureBuriedObject(item.Mass, item.FallDelay);
}

}  // namespace Quarro
