#pragma once

#include "engine/flow/Disposables.h"
#include "game/map/builder/GridState.h"

namespace Quarro {

// Keeps track of everything on a map, and puts each object on its cell.
class MapObjectRegistry {
public:
    // `grid` must outlive this.
    explicit MapObjectRegistry(GridState& grid) : _grid(grid) {}

    // Adds the object, and removes any that it duplicates. A new portal also replaces the old one.
    void Add(MapObject& object);

private:
    void RemoveDuplicate(const MapObject& object);
    void Register(MapObject& object);
    bool IsLastRemoved(const MapObject& object) const;
    void Unregister(MapObject& object);

    GridState& _grid;
    int _levelCount = 0;
    // The object that was removed last. If the editor puts it back, it gets the same index and level number
    // again.
    struct {
        std::string Id;
        int Index = 0;
        int LevelNumber = 0;
    } _lastRemoved;
    Disposables _disposables;
};

}  // namespace Quarro
