#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Disposables.h"
#include "game/mechanics/conveyors/ConveyorMotors.h"

#include <memory>
#include <vector>

namespace Quarro {

class ConveyorTileMechanicsObject;

// Carries all that stands on the conveyors of a level. Tiles side by side are one conveyor: who goes from one
// to the next keeps his speed. One for each level scene.
class ConveyorBuilder {
public:
    ConveyorBuilder();

    // A tile is there from now on, and nowhere else. What is seen of it joins that of its neighbours.
    void Join(ConveyorTileMechanicsObject& tile, Vector2Int cell);
    void Leave(const ConveyorTileMechanicsObject& tile);
    // Called by a tile in each fixed step for each collider that stands on it, before the fixed pass.
    void Carry(Collider& collider, const ConveyorTileMechanicsItem& belt, Vector2Int cell);

private:
    struct Target {
        Held<Link> Who;
        std::unique_ptr<IConveyorMotor> Motor;
        // What he stands on in this step.
        const ConveyorTileMechanicsItem* Belt = nullptr;
        // Where he was last carried.
        Vector2Int Cell;
    };
    struct Tile {
        Ref<ConveyorTileMechanicsObject> Owner;
        Vector2Int Cell;
    };

    void Tick();
    template <class Contract, class MakeMotor>
    void Carry(Contract& who, const ConveyorTileMechanicsItem& belt, Vector2Int cell, MakeMotor make);
    bool HasTile(Vector2Int cell) const;
    // Whether one conveyor leads from one of its tiles to the other.
    bool AreJoined(Vector2Int a, Vector2Int b) const;
    void ShowEnds(Vector2Int around) const;

    std::vector<Tile> _tiles;
    std::vector<Target> _targets;
    Disposables _disposables;
};

}  // namespace Quarro
