#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Disposables.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/builder/MapObjects.h"
#include "game/map/builder/MapOpening.h"
#include "game/map/builder/MapProgressBinding.h"

namespace Engine {
class Device;
class Template;
}  // namespace Engine

namespace Quarro {

class AudioDirector;
class CWorldTouch;
class DebugConsole;
class MapHudModel;
class MapNavigationModel;
class ProgressModel;
class SceneDimensionsModel;
class SceneObjectFactory;
class SceneToMapModel;

// Builds a world map from its record and the player's progress, and lets it grow as he gets on. All others
// speak to it through its model. It builds one map: for another the scene is opened anew.
class MapBuilder : public ComponentOf<MapBuilder>, private MapOpening::Ground {
public:
    static constexpr double SecondsPerCell = 0.05;
    static void Describe(Description<MapBuilder>& fields);

    // There is no navigation where the map is being edited.
    void Construct(MapHudModel& hud, SceneDimensionsModel& dimensions, ProgressModel& progress,
                   CWorldTouch& touch, SceneObjectFactory& factory, SceneToMapModel& scene,
                   MapNavigationModel* navigation, DebugConsole* console, Device& device);

    MapBuilderModel& GetModel() { return _model; }

private:
    // --- Building ---
    Task<> TryLoadMap(std::shared_ptr<const MapData> data, Held<MapProgressModel> progress);
    Task<> LoadMap(std::shared_ptr<const MapData> data, Held<MapProgressModel> progress);
    void MakeTiles(Vector2Int size);
    Task<MapObject*> SpawnObject(BasicObjectData data);
    // Onto a map that stands.
    Task<> AddObject(BasicObjectData data);
    void DestroyObject(MapObject& object);
    std::shared_ptr<const MapData> Dump() const;

    // --- Growing ---
    std::optional<MapOpening::Demand> DemandAt(Vector2Int cell) override;
    void Show(Vector2Int cell, MapTileStateEnum state) override;
    void Reach(Vector2Int cell, MapTileStateEnum state) override;
    void OpenNext();
    // The rectangle of all that is seen grows by these cells.
    void Widen(const std::vector<Vector2Int>& cells);

    // --- Playing ---
    void Tap(Vector2 world);
    CMapTile* TileUnder(Vector2 world) const;
    void BindNavigation(MapNavigationModel& navigation);

    std::shared_ptr<const Template> _tileTemplate;
    Ref<SceneObject> _tilesRoot;
    Ref<SceneObject> _objectsRoot;
    // Makes the sounds of all tiles.
    Ref<AudioDirector> _tileAudio;

    SceneToMapModel* _scene = nullptr;
    MapHudModel* _hud = nullptr;
    SceneDimensionsModel* _dimensions = nullptr;
    SceneObjectFactory* _factory = nullptr;
    bool _isEditor = false;

    GridState _grid;
    MapBuilderModel _model{_grid};
    MapObjects _objects{_grid};
    MapOpening _opening{*this};
    Property<Ref<MapObject>> _selected;
    std::optional<MapProgressBinding> _progress;

    std::shared_ptr<const MapData> _data;
    // What can't be made here. It stays in the map's record.
    std::vector<BasicObjectData> _unmade;
    // Everything that opens from now on is seen to do so.
    bool _initialized = false;
    // Where the player goes on, once nothing is opening: a level, if land has reached one.
    Ref<MapObject> _next;
    // Since it began to grow.
    bool _hasReachedLevel = false;
    // Have shown themselves since nothing was opening.
    std::vector<Vector2Int> _shown;
    // First and last seen cell; none while the first is beyond the last.
    Vector2Int _firstSeen;
    Vector2Int _lastSeen{-1, -1};
};

}  // namespace Quarro
