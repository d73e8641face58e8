#pragma once

#include "engine/flow/Disposables.h"
#include "game/map/builder/GridState.h"
#include "game/map/builder/MapGrowth.h"

namespace Quarro {

class MapHudModel;
class MapProgressModel;

// Connects a map with the player's progress on it. When his progress changes, updates the map's cells and the
// boards above them (see `MapHudModel`). When a level's cell opens, records the level as opened.
class MapProgressBinding {
public:
    // `grid`, `growth` and `hud` must outlive this. `selected` is the object that the player has selected:
    // its board is highlighted.
    MapProgressBinding(const GridState& grid, MapGrowth& growth, MapHudModel& hud,
                       ReadOnlyProperty<Ref<MapObject>> selected)
        : _grid(grid), _growth(growth), _hud(hud), _selected(std::move(selected)) {}

    // Follows this progress from now on, instead of any previous one.
    void Rebind(Held<MapProgressModel> progress);

    // Returns the state that the object demands for its own cell; `Hidden` for none.
    MapTileStateEnum DemandedStateOf(const MapObject& object) const;
    // Updates the object's board. If the object is a level that has just opened, also records that. Call this
    // when the object's cell opens, and when the object's state changes.
    void OnInteractiveObjectChanged(MapObject& object);

    // Opens the levels that the player had reached before, the gates that he had unlocked and the ruins that
    // he had begun to dig out, even if changes to the map now cut them off. Also follows the progress of
    // gates, ruins and the portal. Call this once everything reachable from the start is open.
    void OpenAndBindObjects();
    // Adds records for new levels, and removes the records of levels that the map no longer has. While a
    // burrow has no level, removes none, since the burrow may yet get one of those levels.
    void SyncLevelRecords();

    // Updates the object's cell and board. Call this when its progress changes, and when it is selected or
    // deselected.
    void Refresh(MapObject& object);

private:
    template <class T>
    void RefreshById(const ObservableMap<std::string, Ref<T>>& objects, const std::string& id);
    void UpdateBoard(MapObject& object);
    void WatchPortal();

    const GridState& _grid;
    MapGrowth& _growth;
    MapHudModel& _hud;
    ReadOnlyProperty<Ref<MapObject>> _selected;
    Held<MapProgressModel> _progress;
    Disposables _disposables;
};

}  // namespace Quarro
