#pragma once

#include "game/mechanics/switches/ColorLinkedMechanicsObject.h"
#include "game/mechanics/tiles/MechanicsTile.h"
#include "game/mechanics/tiles/MechanicsTileVisuals.h"
#include "game/mechanics/tiles/TriggerEventBinder.h"

namespace Quarro {

// A button: a plate in the floor that is on while any body that can move stands on it.
class ButtonMechanicsObject : public ComponentOf<ButtonMechanicsObject, ColorLinkedMechanicsObject> {
public:
    static void Describe(Description<ButtonMechanicsObject>& fields);

    // Detects what stands on the plate.
    Ref<TriggerEventBinder> Sensor;
    // Sinks when pressed.
    Ref<SceneObject> Plate;
    float PressedDepth = 0.08f;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;

private:
    void SetPressed(bool isPressed);

    Vector3 _releasedPlatePosition;
    std::vector<std::uint64_t> _colliderIdsOnPlate;
};

// A button on a half-height stone.
class ButtonHalfTileMechanicsObject
    : public ComponentOf<ButtonHalfTileMechanicsObject, ButtonMechanicsObject> {
public:
    static void Describe(Description<ButtonHalfTileMechanicsObject>& fields);

    Ref<MechanicsTile> Tile;
    Ref<MechanicsHalfTileVisuals> View;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
};

}  // namespace Quarro
