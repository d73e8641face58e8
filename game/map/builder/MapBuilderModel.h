#pragma once

#include "game/app/ReactiveOperation.h"
#include "game/content/records/BasicObjectData.h"
#include "game/map/builder/GridState.h"

#include <memory>
#include <optional>

namespace Quarro {

class MapData;

// The public interface of `MapBuilder`: passes requests to it, and gives access to the map that it has built.
class MapBuilderModel {
public:
    // `grid` belongs to the `MapBuilder`, as this model does.
    explicit MapBuilderModel(const GridState& grid) : _grid(grid) {}

    Command<std::shared_ptr<const MapData>> Load;
    // Answers with the map's record as it is now. For the map editor.
    ReactiveOperation<Unit, std::shared_ptr<const MapData>> Dump;
    Command<BasicObjectData> AddObject;
    Command<Ref<MapObject>> DestroyObject;

    // The stage id of the map. Empty until the map is built.
    Property<std::string> LatestBuiltMap;
    // The level that was opened or won most recently. Null if neither has happened since the map was built.
    Property<Ref<MapLevelObject>> LatestUnlockedLevel;
    // Emits the cell of a level, gate, ruin or portal when the cell opens or the object's state changes.
    Subject<Vector2Int> UnlockedInteractivePosition;
    // True while cells are still opening.
    Property<bool> IsGrowing;
    // Emits the cell that the player has tapped. Ignores taps while cells are still opening.
    Subject<Held<CMapTile>> TileClick;

    Vector2Int GridSize() const { return _grid.Size; }
    // Returns null outside the map.
    CMapTile* GetTile(Vector2Int cell) const { return _grid.TileAt(cell); }
    const ObservableList<Ref<MapObject>>& Objects() const { return _grid.Objects; }
    const ObservableMap<std::string, Ref<MapLevelObject>>& Levels() const { return _grid.Levels; }
    const ObservableMap<std::string, Ref<MapGateObject>>& Gates() const { return _grid.Gates; }
    const ObservableMap<std::string, Ref<MapRuinObject>>& Ruins() const { return _grid.Ruins; }
    ReadOnlyProperty<Ref<MapPortalObject>> Portal() const { return _grid.Portal; }
    // Returns the level's `IndexParameter`; -1 if there is no such level.
    int GetLevelIndex(const std::string& levelId) const;

    // Returns the object that the player can select in this cell; null if there is none, or if the cell isn't
    // open yet.
    Ref<MapObject> SelectableObjectAt(Vector2Int cell) const;
    // Returns the centre of the nearest cell where the player can do something. None if there isn't one
    // within two cells.
    std::optional<Vector2> TryGetInterestingPositionAround(Vector2 worldPoint) const;
    // Like `TryGetInterestingPositionAround`, but if there is nothing near `worldPoint`, searches on in this
    // direction. Never returns `positionToLeave`.
    std::optional<Vector2> TryGetInterestingPositionTowards(Vector2 worldPoint, Vector2 direction,
                                                            Vector2 positionToLeave) const;

private:
    const GridState& _grid;
};

}  // namespace Quarro
