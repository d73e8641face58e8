#pragma once

#include "engine/base/Rect.h"
#include "engine/flow/Disposables.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/builder/MapGrowth.h"
#include "game/map/builder/MapObjectRegistry.h"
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

// Builds a world map from its record and the player's progress, and lets its land spread as he progresses
// (see `MapGrowth`). Other code uses it through `MapBuilderModel`. It builds only one map: a different one
// needs a new scene.
class MapBuilder : public ComponentOf<MapBuilder>, private MapGrowth::Host {
public:
    // While land spreads, one cell changes at a time, with this pause between them.
    static constexpr double SecondsPerCell = 0.05;
    static void Describe(Description<MapBuilder>& fields);

    // `navigation` is null in the map editor.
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
    // Adds an object to a map that is already built.
    Task<> AddObject(BasicObjectData data);
    void DestroyObject(MapObject& object);
    std::shared_ptr<const MapData> Dump() const;

    // --- Growing ---
    std::optional<MapGrowth::Demand> DemandAt(Vector2Int cell) override;
    void Show(Vector2Int cell, MapTileStateEnum state) override;
    void OnInteractiveObjectChanged(Vector2Int cell, MapTileStateEnum state) override;
    void AdvanceGrowth();
    // Extends the scene's dimensions so that they include these cells, which have become visible.
    void ExtendDimensions(const std::vector<Vector2Int>& cells);

    // --- Playing ---
    void Tap(Vector2 worldPoint);
    CMapTile* TappedTile(Vector2 worldPoint) const;
    void BindNavigation(MapNavigationModel& navigation);

    std::shared_ptr<const Template> _tileTemplate;
    Ref<SceneObject> _tilesRoot;
    Ref<SceneObject> _objectsRoot;
    // Plays the sounds of all tiles.
    Ref<AudioDirector> _tileAudio;

    SceneToMapModel* _sceneModel = nullptr;
    MapHudModel* _hud = nullptr;
    SceneDimensionsModel* _dimensions = nullptr;
    SceneObjectFactory* _factory = nullptr;
    bool _isEditor = false;

    GridState _grid;
    MapBuilderModel _model{_grid};
    MapObjectRegistry _objects{_grid};
    MapGrowth _growth{*this};
    Property<Ref<MapObject>> _selected;
    std::optional<MapProgressBinding> _progress;

    std::shared_ptr<const MapData> _data;
    // Objects that couldn't be created. `Dump` includes them, so that saving the map doesn't delete them.
    std::vector<BasicObjectData> _failedObjects;
    // Whether the map is built. From then on, cells that open are animated.
    bool _initialized = false;
    // The object that the camera moves to after the map has grown: the last unfinished level that land has
    // reached or, if there is none, the last unfinished gate, ruin or portal.
    Ref<MapObject> _nextCameraTarget;
    // Whether land has reached an unfinished level since it last started spreading.
    bool _hasReachedLevel = false;
    // Visible cells that the scene's dimensions may not include yet.
    std::vector<Vector2Int> _newlyVisibleCells;
    // Corners of the rectangle around all visible cells. While no cell is visible, the minimum is greater
    // than the maximum.
    Vector2Int _minVisibleCell;
    Vector2Int _maxVisibleCell{-1, -1};
};

}  // namespace Quarro
