#pragma once

#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/conveyors/ConveyorView.h"
#include "game/mechanics/tiles/MechanicsTile.h"

namespace Quarro {

class ConveyorBuilder;
struct ConveyorTileMechanicsItem;

// One tile of a conveyor. Before each fixed step, it passes whatever stands on it to the `ConveyorBuilder`.
class ConveyorTileMechanicsObject : public ComponentOf<ConveyorTileMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<ConveyorTileMechanicsObject>& fields);

    Ref<MechanicsTile> Tile;
    Ref<ConveyorView> View;

    void Construct(ConveyorBuilder& builder) { _builder = &builder; }

    void ProcessNeighbours(const GetTile& getTile) override;
    void OnDestroyed() override;
    std::vector<Held<CTile>> GetTileOverrides() const override { return {Tile->Contract}; }

protected:
    void ConfigureInternal() override;

private:
    void Scan();

    ConveyorBuilder* _builder = nullptr;
    const ConveyorTileMechanicsItem* _item = nullptr;
    // The ends of a line just above the tile, where `Scan` looks for riders.
    Vector2 _leftPoint, _rightPoint;
};

}  // namespace Quarro
