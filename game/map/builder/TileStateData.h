#pragma once

#include "game/app/values/MapTileStateEnum.h"

#include <cstdint>
#include <vector>

namespace Quarro {

// The state of a cell on a world map. `State()` works it out from the data stored here: whether the cell was
// opened by `Purchase`, whether land has reached it (see `MapGrowth`), and which states objects demand.
class TileStateData {
public:
    // The id of an object on the map.
    using ObjectId = std::uint64_t;

    MapTileStateEnum State() const;

    // The next four functions return whether `State()` has changed.
    bool Purchase();
    bool SetUnlockable();
    // Sets the state that the object on this cell demands, replacing any previous demand.
    bool SetStateBySelfObject(ObjectId object, MapTileStateEnum state);
    // Sets the state that an object on a neighbouring cell demands for this one, replacing that object's
    // previous demand.
    bool SetStateByNeighbourObject(ObjectId object, MapTileStateEnum state);

    // Returns the highest state that objects on neighbouring cells demand.
    MapTileStateEnum GetStateByObject() const;
    // Forgets the object's demands. Returns false if it had none.
    bool Remove(ObjectId object);
    // Returns the id of the object on this cell that has a demand; 0 if there is none.
    ObjectId SelfObjectId() const { return _selfDemand.Object; }

private:
    struct Demand {
        ObjectId Object = 0;
        MapTileStateEnum State = MapTileStateEnum::Hidden;
    };

    bool _unlockedByPurchase = false;
    MapTileStateEnum _stateByNeighbourTile = MapTileStateEnum::Hidden;
    Demand _selfDemand;
    std::vector<Demand> _neighbourDemands;
};

}  // namespace Quarro
