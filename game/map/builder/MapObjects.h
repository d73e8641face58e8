#pragma once

#include "engine/flow/Disposables.h"
#include "game/map/builder/GridState.h"

namespace Quarro {

// Keeps track of everything on a map, and puts each object on its cell.
class MapObjects {
public:
    // `grid` must outlive this.
    explicit MapObjects(GridState& grid) : _grid(grid) {}

    // Removes any object that this one duplicates or replaces.
    void Add(MapObject& object);

private:
    void RemoveDuplicate(const MapObject& object);
    void Register(MapObject& object);
    bool IsRestored(const MapObject& object) const;
    void Unregister(MapObject& object);

    GridState& _grid;
    int _levelCount = 0;
    // The last object removed. If the editor puts it back, it gets the same index and level number again.
    struct {
        std::string Id;
        int Index = 0;
        int Number = 0;
    } _lastRemoved;
    Disposables _disposables;
};

}  // namespace Quarro
