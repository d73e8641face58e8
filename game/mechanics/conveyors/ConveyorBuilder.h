#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Disposables.h"
#include "game/mechanics/conveyors/ConveyorMotors.h"

#include <memory>
#include <vector>

namespace Quarro {

class ConveyorTileMechanicsObject;

// Carries Pelko, and objects that can be pushed, along the conveyors of a level. Tiles side by side form one
// conveyor: riders keep their speed from one tile to the next. Each scene with levels has its own builder.
class ConveyorBuilder {
public:
    ConveyorBuilder();

    // Adds a tile, or moves it to `cell`. Updates which tiles nearby show an end of the conveyor.
    void AddTile(ConveyorTileMechanicsObject& tile, Vector2Int cell);
    void RemoveTile(const ConveyorTileMechanicsObject& tile);
    // Called by each tile before every fixed step, for each collider that stands on it.
    void Carry(Collider& collider, const ConveyorTileMechanicsItem& belt, Vector2Int cell);

private:
    struct RiderState {
        Held<Link> Rider;
        std::unique_ptr<IConveyorMotor> Motor;
        // The belt the rider stands on in this step, or null.
        const ConveyorTileMechanicsItem* Belt = nullptr;
        // The cell of the tile that last carried the rider.
        Vector2Int Cell;
    };
    struct Tile {
        Ref<ConveyorTileMechanicsObject> Object;
        Vector2Int Cell;
    };

    void Tick();
    template <class Contract, class MakeMotor>
    void CarryRider(Contract& rider, const ConveyorTileMechanicsItem& belt, Vector2Int cell,
                    MakeMotor makeMotor);
    bool HasTile(Vector2Int cell) const;
    // Whether the cells are in different rows, or a cell between them has no tile. Doesn't check the two
    // cells themselves.
    bool AreOnDifferentConveyors(Vector2Int a, Vector2Int b) const;
    void UpdateEndsNear(Vector2Int cell) const;

    std::vector<Tile> _tiles;
    std::vector<RiderState> _riders;
    Disposables _disposables;
};

}  // namespace Quarro
