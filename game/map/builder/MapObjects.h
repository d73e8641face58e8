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
    bool IsBack(const MapObject& object) const;
    void Unregister(MapObject& object);

    GridState& _grid;
    int _levelCount = 0;
    // The last that went, and where it was among all: the editor takes things in hand and puts them back.
    struct {
        std::string Id;
        int Place = 0;
        int Number = 0;
    } _gone;
    Disposables _disposables;
};

}  // namespace Quarro
