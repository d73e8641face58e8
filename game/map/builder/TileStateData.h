#pragma once

#include "game/app/values/MapTileStateEnum.h"

#include <cstdint>
#include <vector>

namespace Quarro {

// The reasons for the state of a cell on a world map. The state itself isn't stored: it follows from them.
class TileStateData {
public:
    // The id of an object on the map.
    using ObjectId = std::uint64_t;

    MapTileStateEnum State() const;

    // Each of these returns whether the state has changed.
    bool Purchase();
    bool SetUnlockable();
    // Sets the demand of the object on this cell, replacing any previous one.
    bool SetStateBySelfObject(ObjectId object, MapTileStateEnum state);
    // Sets the demand of an object on a neighbouring cell. Each such object has its own.
    bool SetStateByNeighbourObject(ObjectId object, MapTileStateEnum state);

    // The highest state that the objects around it demand.
    MapTileStateEnum GetStateByObject() const;
    // Forgets the object's demands. Returns false if it had none.
    bool Remove(ObjectId object);
    // 0 if no object here has a demand.
    ObjectId SelfObject() const { return _selfObject.Object; }

private:
    struct Demand {
        ObjectId Object = 0;
        MapTileStateEnum State = MapTileStateEnum::Hidden;
    };

    bool _unlockedByPurchase = false;
    MapTileStateEnum _stateByNeighbourTile = MapTileStateEnum::Hidden;
    Demand _selfObject;
    std::vector<Demand> _neighbourObjects;
};

}  // namespace Quarro
