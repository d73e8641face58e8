#pragma once

#include "game/app/ReactiveOperation.h"
#include "game/content/records/BasicObjectData.h"
#include "game/map/builder/GridState.h"

#include <memory>
#include <optional>

namespace Quarro {

class MapData;

// The map as everyone may use it: asks the builder to do something, and knows what it has built.
class MapBuilderModel {
public:
    // Both live with the builder.
    explicit MapBuilderModel(const GridState& grid) : _grid(grid) {}

    Command<std::shared_ptr<const MapData>> Load;
    // For the editor. The answer is the map as it is now.
    ReactiveOperation<Unit, std::shared_ptr<const MapData>> Dump;
    Command<BasicObjectData> AddObject;
    Command<Ref<MapObject>> DestroyObject;

    // The stage's id; empty before the first. Published, also if it is the same.
    Property<std::string> LatestBuiltMap;
    // The last that land has reached while somebody watched.
    Property<Ref<MapLevelObject>> LatestUnlockedLevel;
    // The cell of every level, gate, ruin or portal as land reaches it.
    Subject<Vector2Int> UnlockedInteractivePosition;
    // Land is spreading, or has just begun to.
    Property<bool> IsGrowing;
    // Taps while nothing is opening.
    Subject<Held<CMapTile>> TileClick;

    Vector2Int GridSize() const { return _grid.Size; }
    // Null outside the map.
    CMapTile* GetTile(Vector2Int cell) const { return _grid.TileAt(cell); }
    const ObservableList<Ref<MapObject>>& Objects() const { return _grid.Objects; }
    const ObservableMap<std::string, Ref<MapLevelObject>>& Levels() const { return _grid.Levels; }
    const ObservableMap<std::string, Ref<MapGateObject>>& Gates() const { return _grid.Gates; }
    const ObservableMap<std::string, Ref<MapRuinObject>>& Ruins() const { return _grid.Ruins; }
    ReadOnlyProperty<Ref<MapPortalObject>> Portal() const { return _grid.Portal; }
    // -1 if there is no such level.
    int GetLevelIndex(const std::string& levelId) const;

    // What the player can choose there; none where there is nothing, and before land has reached it.
    Ref<MapObject> ChoiceAt(Vector2Int cell) const;
    // The nearest place around where the player can do something; none if there is none within two cells.
    std::optional<Vector2> TryGetInterestingPositionAround(Vector2 world) const;
    // The first such place on the way from a point, other than the one that is left.
    std::optional<Vector2> TryGetInterestingPositionOnWay(Vector2 world, Vector2 way, Vector2 left) const;

private:
    const GridState& _grid;
};

}  // namespace Quarro
