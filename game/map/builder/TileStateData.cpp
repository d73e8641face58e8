#include "game/map/builder/TileStateData.h"

#include <algorithm>

namespace Quarro {

MapTileStateEnum TileStateData::GetStateByObject() const {
    MapTileStateEnum highest = MapTileStateEnum::Hidden;
    for (const Demand& demand : _neighbourObjects) highest = std::max(highest, demand.State);
    return highest;
}

MapTileStateEnum TileStateData::State() const {
    MapTileStateEnum around = GetStateByObject();
    MapTileStateEnum own = _selfObject.State;
    if (IsInteractive(own)) return own;
    if (_unlockedByPurchase) return MapTileStateEnum::Opened;
    if (around == MapTileStateEnum::Opened && own != MapTileStateEnum::Blocked) return around;
    if (around == MapTileStateEnum::LockedByInteractive) return around;
    return std::max({around, _stateByNeighbourTile, own});
}

bool TileStateData::Purchase() {
    MapTileStateEnum before = State();
    _unlockedByPurchase = true;
    return State() != before;
}

bool TileStateData::SetUnlockable() {
    MapTileStateEnum before = State();
    _stateByNeighbourTile = std::max(_stateByNeighbourTile, MapTileStateEnum::Unlockable);
    return State() != before;
}

bool TileStateData::SetStateBySelfObject(ObjectId object, MapTileStateEnum state) {
    MapTileStateEnum before = State();
    _selfObject = {object, state};
    return State() != before;
}

bool TileStateData::SetStateByNeighbourObject(ObjectId object, MapTileStateEnum state) {
    MapTileStateEnum before = State();
    auto known = std::ranges::find(_neighbourObjects, object, &Demand::Object);
    if (known == _neighbourObjects.end()) {
        _neighbourObjects.push_back({object, state});
    } else {
        known->State = state;
    }
    return State() != before;
}

bool TileStateData::Remove(ObjectId object) {
    bool isOwn = _selfObject.Object == object;
    if (isOwn) _selfObject = {};
    return std::erase_if(_neighbourObjects, [&](const Demand& demand) { return demand.Object == object; }) >
               0 ||
           isOwn;
}

}  // namespace Quarro
