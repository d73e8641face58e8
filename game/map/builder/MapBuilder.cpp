/*
 * Builds a world map from its data, lets land spread over it, and handles edits and taps.
 * `Construct` connects the requests; a load then makes the tiles, places the objects one after
 * another, buys cells in `_growth` and finally sets `_initialized`, from when taps count and
 * changes may be animated. After that, a timer shows the waiting cells step by step. Cells that
 * `Show` reveals gather in `_newlyVisibleCells` until the scene's dimensions are extended to
 * include them. Objects that can't be placed are kept aside, so that `Dump` still writes them.
 */
#include "game/map/builder/MapBuilder.h"

#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"
#include "game/app/StreamOperators.h"
#include "game/app/tools/CellUtils.h"
#include "game/audio/AudioDirector.h"
#include "game/content/catalogs/ExportUtils.h"
#include "game/content/progress/MapProgressData.h"
#include "game/content/records/ContentLimits.h"
#include "game/content/records/MapData.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/level/play/build/SceneObjectFactory.h"
#include "game/map/builder/MapTile.h"
#include "game/map/hud/MapHudModel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapGateObject.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/objects/MapRuinObject.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/ui/debug/DebugConsole.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro {

REGISTER_COMPONENT(MapBuilder);

void MapBuilder::Describe(Description<MapBuilder>& fields) {
    fields.Require("TileTemplate", &MapBuilder::_tileTemplate)
        .Require("TilesRoot", &MapBuilder::_tilesRoot)
        .Require("ObjectsRoot", &MapBuilder::_objectsRoot)
        .Add("TileAudio", &MapBuilder::_tileAudio);
}

void MapBuilder::Construct(MapHudModel& hud, SceneDimensionsModel& dimensions, ProgressModel& progress,
                           CWorldTouch& touch, SceneObjectFactory& factory, SceneToMapModel& scene,
                           MapNavigationModel* navigation, DebugConsole* console, Device& device) {
    _sceneModel = &scene;
    _hud = &hud;
    _dimensions = &dimensions;
    _factory = &factory;
    _isEditor = scene.IsEditor;
    // Must exist before a load is requested, since `LoadMap` rebinds it to the stage's progress.
    _progress.emplace(_grid, _growth, hud, _selected);

    _model.Load
        .Subscribe([this, &progress](const std::shared_ptr<const MapData>& data) {
            // The stage's progress is read when the request arrives, so it must be set before
            // `Load` is sent.
            UntilDestroyed.Run(TryLoadMap(data, progress.Stage().Value()), "building the map");
        })
        .AddTo(UntilDestroyed);
    _model.Dump
        .Subscribe([this](const auto& request) {
            // Answers within the same call, with null if no map has been loaded.
            request.Next(Dump());
            request.Complete();
        })
        .AddTo(UntilDestroyed);
    _model.AddObject
        .Subscribe(
            [this](const BasicObjectData& data) { UntilDestroyed.Run(AddObject(data), "adding an object"); })
        .AddTo(UntilDestroyed);
    _model.DestroyObject
        .Subscribe([this](const Ref<MapObject>& object) {
            if (object) DestroyObject(*object);
        })
        .AddTo(UntilDestroyed);
    touch.Click.Subscribe([this](const WorldTouch& click) { Tap(click.World); }).AddTo(UntilDestroyed);
    // Navigation and console are both optional. Without navigation, selections aren't followed and
    // the camera isn't sent anywhere.
    if (navigation) BindNavigation(*navigation);
    if (!console) return;
    console
        ->Register("Share map",
                   [this, &device] {
                       if (std::shared_ptr<const MapData> map = Dump()) ExportUtils::ShareMap(device, *map);
                   })
        .AddTo(UntilDestroyed);
}

// --- Building ---

Task<> MapBuilder::TryLoadMap(std::shared_ptr<const MapData> data, Held<MapProgressModel> progress) {
    // A load that fails is logged and reported through `MapFailed`. If it fails before
    // `_initialized` is first set, taps stay ignored.
    try {
        co_await LoadMap(std::move(data), std::move(progress));
        co_return;
    } catch (...) {
        Log::Exception("building the map", std::current_exception());
    }
    _sceneModel->MapFailed.Next();
}

Task<> MapBuilder::LoadMap(std::shared_ptr<const MapData> data, Held<MapProgressModel> progress) {
    // Stored before anything else, because `SpawnObject` and `Show` take the stage from it.
    _data = std::move(data);
    _hud->Clear();
    _progress->Rebind(progress);
    Vector2Int size = _data->GetSize(), progressSize = progress->GetSize();
    // Uses the larger extent on each axis, so that the grid covers both sources: data of 10 by 8
    // and progress of 6 by 12 give 10 by 12.
    MakeTiles({std::max(size.X, progressSize.X), std::max(size.Y, progressSize.Y)});
    // The map is built over several frames, so that none takes long. Meanwhile the shutter covers the scene.
    co_await DelayFrames(1);
    const std::vector<BasicObjectData>& records = _data->Static.Objects;
    for (auto record = records.begin(); record != records.end(); ++record) {
        if (_grid.Objects.Count() >= ContentLimits::MaxMapObjects) {
            Log::Error("The map has more things than there is room for");
            // Keeps this record and all that follow, so that dumping the map doesn't lose them.
            _failedObjects.insert(_failedObjects.end(), record, records.end());
            break;
        }
        // Waits for each object before the next one starts, so the objects are added in the order
        // of the records.
        if (!co_await SpawnObject(*record))
            Log::Error("Item not found (" + _data->Stage()->ResourceId + "): " + record->ItemId);
    }

    // In the game, only the starting zone is opened directly. The other cells open again from there, by the
    // same rules as when the player first reached them.
    Vector2Int zone = MapProgressData::StartingZoneSize;
    // Goes through a copy, so that a change to `BoughtCells` during a purchase can't invalidate
    // the loop.
    for (Vector2Int cell : std::vector(progress->BoughtCells.begin(), progress->BoughtCells.end())) {
        if (_isEditor || (cell.X < zone.X && cell.Y < zone.Y)) _growth.Purchase(cell);
    }
    // Land spreads as far as it can before `OpenAndBindObjects` opens the objects that it no longer reaches:
    // unfinished levels among those could block its way.
    _growth.ShowAll();
    _progress->OpenAndBindObjects();
    // Objects that were just opened may let land spread further, so this runs once more.
    _growth.ShowAll();
    _progress->SyncLevelRecords();
    // Set only after the land is shown, so that restoring a map neither animates its tiles nor
    // moves the camera.
    _initialized = true;
    Interval(SecondsPerCell).Subscribe([this] { AdvanceGrowth(); }).AddTo(UntilDestroyed);

    co_await Yield();
    // The exchange empties the list while handing it over, so the next spread starts collecting
    // anew.
    ExtendDimensions(std::exchange(_newlyVisibleCells, {}));
    _model.LatestBuiltMap.Publish(_data->Stage()->ResourceId);
}

void MapBuilder::MakeTiles(Vector2Int size) {
    _grid.Size = size;
    _grid.Tiles.clear();
    _growth.Rebuild(size);
    _tilesRoot->Reserve(0, static_cast<std::size_t>(size.X * size.Y));
    // Fills `Tiles` row by row, as `TileAt` expects: on a map 10 cells wide, cell (3, 2) is entry
    // 23.
    for (int y = 0; y < size.Y; ++y) {
        for (int x = 0; x < size.X; ++x) {
            auto& tile =
                _tileTemplate->Instantiate(*_tilesRoot, Wiring::ContainerOf(Object())).Need<MapTile>();
            tile.Audio = _tileAudio;
            tile.Model().Cell.Set({x, y});
            _grid.Tiles.emplace_back(&tile.Model());
        }
    }
}

Task<MapObject*> MapBuilder::SpawnObject(BasicObjectData data) {
    MapObject* object = nullptr;
    try {
        // Thrown inside the `try`, so a bad position is treated like any other failure: it is
        // logged and the record is kept.
        if (!ContentLimits::IsWithinMapLimits(data.GridPosition))
            throw std::runtime_error("its position is outside any map");
        // The cast isn't checked, so the factory must make a `MapObject` for each item that a map
        // may contain.
        object = static_cast<MapObject*>(co_await _factory->Create(*_data->Stage(), data, *_objectsRoot));
    } catch (...) {
        Log::Exception("placing " + data.ItemId, std::current_exception());
    }
    // One bad record doesn't stop the load. The caller gets null, and `Dump` finds the record in
    // `_failedObjects`.
    if (object)
        _objects.Add(*object);
    else
        _failedObjects.push_back(std::move(data));
    co_return object;
}

Task<> MapBuilder::AddObject(BasicObjectData data) {
    MapObject* object = co_await SpawnObject(std::move(data));
    // An object outside the grid stays in the scene but has no tile, and `DemandAt` would read a
    // null one.
    if (!object || !_growth.IsInside(object->Cell())) co_return;
    // Applies the object's demand to its cell, as if land had just reached it.
    if (std::optional<MapGrowth::Demand> demand = DemandAt(object->Cell()))
        _growth.SetDemand(object->Cell(), *demand);
}

void MapBuilder::DestroyObject(MapObject& object) {
    // Read before the removal, after which the object should no longer be used.
    Vector2Int cell = object.Cell();
    object.RemoveFromScene();
    if (!_growth.IsInside(cell)) return;
    // Withdraws the object's demand first, so that the state shown next is the one without it.
    _growth.Remove(cell, object.Id());
    Show(cell, _growth.StateAt(cell));
}

std::shared_ptr<const MapData> MapBuilder::Dump() const {
    if (!_data) return nullptr;
    MapStaticData data;
    for (const Ref<MapObject>& object : _grid.Objects) {
        // The list may hold references to objects that are gone, which are skipped.
        if (object) data.Objects.push_back(object->Dump());
    }
    data.Objects.insert(data.Objects.end(), _failedObjects.begin(), _failedObjects.end());
    return std::make_shared<const MapData>(_data->WithData(std::move(data)));
}

// --- Growing ---

std::optional<MapGrowth::Demand> MapBuilder::DemandAt(Vector2Int cell) {
    // The first object that isn't a decoration decides for the whole cell. The cell must be inside
    // the grid, since the tile isn't checked for null.
    for (const Ref<MapObject>& object : _grid.TileAt(cell)->Objects) {
        if (object->Kind() == MapObjectEnum::Decoration) continue;
        return MapGrowth::Demand{object->Id(), _progress->DemandedStateOf(*object)};
    }
    return std::nullopt;
}

void MapBuilder::Show(Vector2Int cell, MapTileStateEnum state) {
    _grid.TileAt(cell)->Settings.Next(
        {.Stage = _data->Stage(), .State = state, .AnimationRequired = _initialized && !IsCompleted(state)});
    // The same cell may be added more than once, which does no harm, as the list only widens the
    // bounds.
    if (state != MapTileStateEnum::Hidden) _newlyVisibleCells.push_back(cell);
}

void MapBuilder::OnInteractiveObjectChanged(Vector2Int cell, MapTileStateEnum state) {
    const auto& objects = _grid.TileAt(cell)->Objects;
    auto found = std::find_if(objects.begin(), objects.end(),
                              [](const Ref<MapObject>& object) { return object->IsInteractive(); });
    if (found == objects.end()) return;
    // Copied, because the calls below could change the list that `found` points into.
    Ref<MapObject> object = *found;
    _progress->OnInteractiveObjectChanged(*object);
    bool isLevel = object->Kind() == MapObjectEnum::Level;
    if (_initialized && isLevel)
        _model.LatestUnlockedLevel.Publish(static_cast<MapLevelObject*>(object.Get()));
    // Chooses where the camera goes next. Other objects are targets only until a level is reached,
    // while a later level still replaces an earlier one: after a gate, a level and a ruin, the
    // target is the level.
    if (_initialized && !IsCompleted(state) && (isLevel || !_hasReachedLevel)) {
        _nextCameraTarget = object;
        _hasReachedLevel |= isLevel;
    }
    _model.UnlockedInteractivePosition.Next(cell);
}

void MapBuilder::AdvanceGrowth() {
    // Set before the next step is shown, so it turns false one tick after the last waiting cell
    // has been shown.
    _model.IsGrowing.Set(_growth.WaitingCellCount() > 0);
    // Forgets the reached level once growth has ended, so that the next spread chooses its camera
    // target afresh.
    _hasReachedLevel &= _model.IsGrowing.Value();
    if (_growth.WaitingCellCount() == 0) return;
    _growth.ShowNext();
    // Extends the dimensions once, at the end of a spread, instead of at each step.
    if (_growth.WaitingCellCount() == 0) ExtendDimensions(std::exchange(_newlyVisibleCells, {}));
}

void MapBuilder::ExtendDimensions(const std::vector<Vector2Int>& cells) {
    for (Vector2Int cell : cells) {
        // A maximum below the minimum means that no cell has been counted yet, so the first cell
        // sets both corners.
        bool isFirst = _maxVisibleCell.X < _minVisibleCell.X;
        _minVisibleCell =
            isFirst ? cell
                    : Vector2Int(std::min(_minVisibleCell.X, cell.X), std::min(_minVisibleCell.Y, cell.Y));
        _maxVisibleCell = {std::max(_maxVisibleCell.X, cell.X), std::max(_maxVisibleCell.Y, cell.Y)};
    }
    // Nothing is visible yet, so the dimensions stay as they are.
    if (_maxVisibleCell.X < _minVisibleCell.X) return;
    // Adds a margin of one cell on every side.
    Vector2Int size = _maxVisibleCell - _minVisibleCell + Vector2Int(3, 3);
    // For visible cells from (2, 1) to (5, 3), the area starts at (1, 0) and measures 6 by 5.
    _dimensions->Dimensions.Set({static_cast<float>(_minVisibleCell.X - 1),
                                 static_cast<float>(_minVisibleCell.Y - 1), static_cast<float>(size.X),
                                 static_cast<float>(size.Y)});
}

// --- Playing ---

CMapTile* MapBuilder::TappedTile(Vector2 worldPoint) const {
    // Tall objects can also be tapped where they cover cells behind them. The frontmost one counts.
    const MapObject* frontmost = nullptr;
    for (const Ref<MapObject>& object : _grid.Objects) {
        if (!object->Object().IsActive() || !object->IsInTapArea(worldPoint)) continue;
        // A lower position on the screen counts as further in front. On a tie, the object added
        // earlier wins.
        if (!frontmost || object->Position().Value().Y < frontmost->Position().Value().Y)
            frontmost = object.Get();
    }
    // Without an object under the point, the ground cell there counts. The result is null if the
    // cell lies outside the map.
    return _grid.TileAt(frontmost ? frontmost->Cell() : Utils::CellUtils::WorldToIsometricCell(worldPoint));
}

void MapBuilder::Tap(Vector2 worldPoint) {
    CMapTile* tile = _initialized ? TappedTile(worldPoint) : nullptr;
    if (!tile) return;
    // The tile itself answers the tap even while the map grows.
    tile->Click.Execute();
    // While the map grows, taps don't select anything.
    if (_growth.WaitingCellCount() == 0) _model.TileClick.Next(Held<CMapTile>(tile));
}

// Emits the object of each new selection; null if nothing is selected any more.
template <class T, class Member>
static Stream<Ref<MapObject>> Selected(const Property<std::shared_ptr<const T>>& latest, Member T::*object) {
    // Skips the value that the property already holds on subscribing, so that only later
    // selections count.
    return latest | Skip(1) | Select([object](const std::shared_ptr<const T>& selection) {
               return selection ? Ref<MapObject>((*selection.*object).Get()) : Ref<MapObject>();
           });
}

void MapBuilder::BindNavigation(MapNavigationModel& navigation) {
    // Brings the four kinds of selection together in one property, where the latest change of any
    // kind wins, including one that clears it.
    Subscribe(Merge(Selected(navigation.LatestSelectedLevel, &LevelSelectionData::LevelObject),
                    Selected(navigation.LatestSelectedPortal, &PortalSelectionData::PortalObject),
                    Selected(navigation.LatestSelectedRuin, &RuinSelectionData::RuinObject),
                    Selected(navigation.LatestSelectedGate, &GateSelectionData::GateObject)),
              _selected)
        .AddTo(UntilDestroyed);
    (_selected | PairWithPrevious())
        .Subscribe([this](const Pair<Ref<MapObject>>& change) {
            // Refreshes both the object that lost the selection and the one that gained it, as
            // `_progress` reads `_selected`.
            for (const Ref<MapObject>& object : {change.Previous, change.Current}) {
                if (object) _progress->Refresh(*object);
            }
        })
        .AddTo(UntilDestroyed);

    // When `PauseSeconds` have passed since land last reached an object, moves the camera to where the player
    // can continue.
    constexpr double PauseSeconds = 0.4;
    (_model.UnlockedInteractivePosition | LastOfFrame() | Skip(1) | Debounce(PauseSeconds))
        .Subscribe([this, &navigation](Vector2Int) {
            // Takes the target out, so that it moves the camera once. Each further change restarts
            // the wait: with changes at 0, 0.3 and 0.5 seconds, the camera moves at 0.9.
            if (Ref<MapObject> target = std::exchange(_nextCameraTarget, {}))
                navigation.SelectInterestingCell.Execute({target->Cell()});
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
