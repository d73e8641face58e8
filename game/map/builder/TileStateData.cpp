#include "game/map/builder/TileStateData.h"

#include <algorithm>

namespace Quarro {

MapTileStateEnum TileStateData::GetStateByObject() const {
    MapTileStateEnum highest = MapTileStateEnum::Hidden;
    for (const Demand& demand : _neighbourDemands) highest = std::max(highest, demand.State);
    return highest;
}

MapTileStateEnum TileStateData::State() const {
    MapTileStateEnum neighbourDemand = GetStateByObject();
    MapTileStateEnum selfDemand = _selfDemand.State;
    if (IsInteractive(selfDemand)) return selfDemand;
    if (_unlockedByPurchase) return MapTileStateEnum::Opened;
    if (neighbourDemand == MapTileStateEnum::Opened && selfDemand != MapTileStateEnum::Blocked)
        return neighbourDemand;
    if (neighbourDemand == MapTileStateEnum::LockedByInteractive) return neighbourDemand;
    return std::max({neighbourDemand, _stateByNeighbourTile, selfDemand});
}

bool TileStateData::Purchase() {
    MapTileStateEnum previous = State();
    _unlockedByPurchase = true;
    return State() != previous;
}

bool TileStateData::SetUnlockable() {
    MapTileStateEnum previous = State();
    _stateByNeighbourTile = std::max(_stateByNeighbourTile, MapTileStateEnum::Unlockable);
    return State() != previous;
}

bool TileStateData::SetStateBySelfObject(ObjectId object, MapTileStateEnum state) {
    MapTileStateEnum previous = State();
    _selfDemand = {object, state};
    return State() != previous;
}

bool TileStateData::SetStateByNeighbourObject(ObjectId object, MapTileStateEnum state) {
    MapTileStateEnum previous = State();
    auto found = std::ranges::find(_neighbourDemands, object, &Demand::Object);
    if (found == _neighbourDemands.end()) {
        _neighbourDemands.push_back({object, state});
    } else {
        found->State = state;
    }
    return State() != previous;
}

bool TileStateData::Remove(ObjectId object) {
    bool isSelfObject = _selfDemand.Object == object;
    if (isSelfObject) _selfDemand = {};
    return std::erase_if(_neighbourDemands, [&](const Demand& demand) { return demand.Object == object; }) >
               0 ||
           isSelfObject;
}

}  // namespace Quarro
