/*
 * Keeps the falling in a common base, so that each concrete object only overrides
 * `ConfigureInternal` to supply its numbers.
 */
#pragma once

#include "game/mechanics/boxes/DropFromTile.h"
#include "game/mechanics/boxes/LooseMechanicsObject.h"

namespace Quarro {

// Base of objects that lie buried in a tile until they fall out of it.
class BuriedMechanicsObject : public ComponentOf<BuriedMechanicsObject, LooseMechanicsObject> {
public:
    static void Describe(Description<BuriedMechanicsObject>& fields);

    Ref<Quarro::DropFromTile> DropFromTile;

    void LinkToTiles(const GetTile& getTile) override;

protected:
    // To be called once, from `ConfigureInternal`: each call subscribes to `OnDrop`, so a second
    // one would publish every drop twice.
    void ConfigureBuriedObject(float mass, float fallDelay);
};

class StaticBoxMechanicsObject : public ComponentOf<StaticBoxMechanicsObject, BuriedMechanicsObject> {
protected:
    void ConfigureInternal() override;
};

// A box that is also armed, after the box's own setup.
class StaticDynamiteMechanicsObject
    : public ComponentOf<StaticDynamiteMechanicsObject, StaticBoxMechanicsObject> {
protected:
    void ConfigureInternal() override;
};

class BallMechanicsObject : public ComponentOf<BallMechanicsObject, BuriedMechanicsObject> {
protected:
    void ConfigureInternal() override;
};

}  // namespace Quarro
