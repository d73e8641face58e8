#pragma once

#include "engine/flow/Disposables.h"
#include "game/map/builder/GridState.h"
#include "game/map/builder/MapOpening.h"

namespace Quarro {

class MapHudModel;
class MapProgressModel;

// Connects a map with the player's progress on it: changes in his progress reach the cells, and
// levels that land reaches are recorded as opened.
class MapProgressBinding {
public:
    // `grid`, `opening` and `hud` must outlive this. `selected` is the object whose board is marked.
    MapProgressBinding(const GridState& grid, MapOpening& opening, MapHudModel& hud,
                       ReadOnlyProperty<Ref<MapObject>> selected)
        : _grid(grid), _opening(opening), _hud(hud), _selected(std::move(selected)) {}

    // Switches to following this progress.
    void Rebind(Held<MapProgressModel> progress);

    // The state that the object demands for its own cell; `Hidden` for none.
    MapTileStateEnum StateOf(const MapObject& object) const;
    // Call it when land has reached the object, or when the object is done.
    void Reach(MapObject& object);

    // Call it once everything reachable from the start is open. Opens what the player had reached before.
    void BindObjects();
    // Adds records for new levels, and removes those of levels that the map no longer has.
    void TidyLevels();

    // Call it when the player's record of the object has changed, or its board must change.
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
