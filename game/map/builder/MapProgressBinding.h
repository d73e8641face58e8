#pragma once

#include "engine/flow/Disposables.h"
#include "game/map/builder/GridState.h"
#include "game/map/builder/MapOpening.h"

namespace Quarro {

class MapHudModel;
class MapProgressModel;

// Lets a map follow what the player achieves on it: changes of his progress reach the cells, and what the
// cells reach becomes progress.
class MapProgressBinding {
public:
    // All of them must live longer. The selected object has a mark on its board.
    MapProgressBinding(const GridState& grid, MapOpening& opening, MapHudModel& hud,
                       ReadOnlyProperty<Ref<MapObject>> selected)
        : _grid(grid), _opening(opening), _hud(hud), _selected(std::move(selected)) {}

    // Follows this progress from now on, and no other.
    void Rebind(Held<MapProgressModel> progress);

    // What the object asks for its own cell. `Hidden`: nothing.
    MapTileStateEnum StateOf(const MapObject& object) const;
    // Land has reached it, or it is done.
    void Reach(MapObject& object);

    // When all that can be reached from the start is open: what the player had reached before opens too.
    void BindObjects();
    // Leaves one record for each level of the map.
    void TidyLevels();

    // The player's record of the object is other than before, or its board has to be.
    void Refresh(MapObject& object);

private:
    template <class T>
    void RefreshAt(const ObservableMap<std::string, Ref<T>>& objects, const std::string& id);
    void ShowInHud(MapObject& object);
    void WatchPortal();

    const GridState& _grid;
    MapOpening& _opening;
    MapHudModel& _hud;
    ReadOnlyProperty<Ref<MapObject>> _selected;
    Held<MapProgressModel> _progress;
    Disposables _disposables;
};

}  // namespace Quarro
