#pragma once

#include "game/app/ReactiveOperation.h"
#include "game/content/records/BasicObjectData.h"
#include "game/map/builder/GridState.h"

#include <memory>
#include <optional>

namespace Quarro {

class MapData;

// The map's public interface: passes requests to the builder, and knows what it has built.
class MapBuilderModel {
public:
    // This and the grid both belong to the builder.
    explicit MapBuilderModel(const GridState& grid) : _grid(grid) {}

    Command<std::shared_ptr<const MapData>> Load;
    // For the editor. Answers with the map as it is now.
    ReactiveOperation<Unit, std::shared_ptr<const MapData>> Dump;
    Command<BasicObjectData> AddObject;
    Command<Ref<MapObject>> DestroyObject;

    // The id of the map's stage; empty before the first map. Published even if it stays the same.
    Property<std::string> LatestBuiltMap;
    // The last level that land has reached since the map was built.
    Property<Ref<MapLevelObject>> LatestUnlockedLevel;
    // The cell of every level, gate, ruin or portal as land reaches it.
    Subject<Vector2Int> UnlockedInteractivePosition;
    // True while land is spreading.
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

    // The object the player can choose there; null if there is none, or land hasn't reached it yet.
    Ref<MapObject> ChoiceAt(Vector2Int cell) const;
    // The nearest place where the player can do something, if there is one within two cells.
    std::optional<Vector2> TryGetInterestingPositionAround(Vector2 world) const;
    // The first such place in this direction from `world`. Skips `origin`, where the player comes from.
    std::optional<Vector2> TryGetInterestingPositionTowards(Vector2 world, Vector2 direction,
                                                            Vector2 origin) const;

private:
    const GridState& _grid;
};

}  // namespace Quarro
