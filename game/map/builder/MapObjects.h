#pragma once

#include "engine/flow/Disposables.h"
#include "game/map/builder/GridState.h"

namespace Quarro {

// Knows everything that stands on a map, and puts it on its cell.
class MapObjects {
public:
    // Must live longer.
    explicit MapObjects(GridState& grid) : _grid(grid) {}

    // What it repeats or replaces goes.
    void Add(MapObject& object);

private:
    void RemoveDuplicate(const MapObject& object);
    void Register(MapObject& object);
    void Unregister(MapObject& object);

    GridState& _grid;
    int _levelCount = 0;
    Disposables _disposables;
};

}  // namespace Quarro
