#pragma once

#include "game/mechanics/switches/LinkColorView.h"
#include "game/mechanics/tiles/MechanicsTile.h"
#include "game/mechanics/tiles/MechanicsTileVisuals.h"
#include "game/mechanics/turrets/TurretBaseMechanicsObject.h"

namespace Quarro {

// A stone dog, who spits when switches of his colour tell him to: once per press of a button, and repeatedly
// while a timed switch is on. Each pull of a lever starts or stops him.
class ControllableTurretMechanicsObject
    : public ComponentOf<ControllableTurretMechanicsObject, TurretBaseMechanicsObject> {
public:
    static void Describe(Description<ControllableTurretMechanicsObject>& fields);

    // `Tile` makes him a half-height tile, and `View` makes that tile look and burst like any other. Both are
    // optional.
    Ref<MechanicsTile> Tile;
    Ref<MechanicsHalfTileVisuals> View;
    Ref<LinkColorView> ColorView;
    // The shortest time between two shots in seconds, unless `BulletSpawnDelay` is longer.
    float MinDelay = 0.1f;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;

private:
    void BindSwitches();
    void SetAutomatic(bool isOn);

    int _index = 0;
    float _period = 1;
    bool _isAutomatic = false;
    Subscription _shotTimer;
    Subject<> _shotRequests;
};

}  // namespace Quarro
