#pragma once

#include "game/app/values/MapTileStateEnum.h"

#include <cstdint>
#include <vector>

namespace Quarro {

// Why a cell of a world map is as it is. The state itself is not kept: it follows from what was said of it.
class TileStateData {
public:
    // The id of an object on the map.
    using ObjectId = std::uint64_t;

    MapTileStateEnum State() const;

    // Each of these answers whether the state has changed.
    bool Purchase();
    bool SetUnlockable();
    // What stands here decides, in place of what did before.
    bool SetStateBySelfObject(ObjectId object, MapTileStateEnum state);
    // So does what stands on a cell beside it, each for itself.
    bool SetStateByNeighbourObject(ObjectId object, MapTileStateEnum state);

    // What those around it ask for together.
    MapTileStateEnum GetStateByObject() const;
    // Forgets what the object said. False if it said nothing.
    bool Remove(ObjectId object);
    // 0 if nothing here decides.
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
