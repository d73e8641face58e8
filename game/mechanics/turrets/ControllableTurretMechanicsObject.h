#pragma once

#include "game/mechanics/switches/ColourView.h"
#include "game/mechanics/tiles/MechanicsTile.h"
#include "game/mechanics/tiles/MechanicsTileVisuals.h"
#include "game/mechanics/turrets/TurretBaseMechanicsObject.h"

namespace Quarro {

// Spits when a switch of his colour asks for it: once for each press of a button, again and again while a
// lever is on.
class ControllableTurretMechanicsObject
    : public ComponentOf<ControllableTurretMechanicsObject, TurretBaseMechanicsObject> {
public:
    static void Describe(Description<ControllableTurretMechanicsObject>& fields);

    // He is half of one, which looks and bursts so. There may be neither.
    Ref<MechanicsTile> Tile;
    Ref<MechanicsHalfTileVisuals> View;
    Ref<ColourView> Colour;
    // Seconds between two shots at least.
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
    Subscription _automatic;
    Subject<> _shootCommand;
};

}  // namespace Quarro
