#include "game/level/play/build/LevelBuilder.h"

#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/graphics/Art.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/items/GatewayItem.h"
#include "game/content/records/ContentLimits.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/decor/LevelAir.h"
#include "game/level/grid/LevelMaskBuilder.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/level/rewards/DropState.h"
#include "game/level/tiles/Tile.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro {

REGISTER_COMPONENT(LevelBuilder);

using Utils::CellUtils::CellToIndex;
using Utils::CellUtils::IndexToCell;
using Utils::CellUtils::WorldToSquareCell;

void LevelBuilder::Describe(Description<LevelBuilder>& fields) {
    fields.Require("Pool", &LevelBuilder::Pool)
        .Require("TilesRoot", &LevelBuilder::TilesRoot)
        .Require("ObjectsRoot", &LevelBuilder::ObjectsRoot)
        .Require("FrameRoot", &LevelBuilder::FrameRoot)
        .Add("Scenery", &LevelBuilder::Scenery)
        .Add("Audio", &LevelBuilder::Audio);
}

void LevelBuilder::Construct(Container& container, CWorldTouch& touch, SceneDimensionsModel& dimensions,
                             CamerasModel& cameras, SceneObjectFactory& objectFactory,
                             LevelMaskBuilder& maskBuilder) {
    _container = &container;
    _dimensions = &dimensions;
    _cameras = &cameras;
    _objectFactory = &objectFactory;
    _tilePool = Pool->GetOrCreateManager(GetWorld()).FindPoolByComponent<Tile>();

    touch.Click
        .Subscribe([this](const WorldTouch& click) {
            _model.TileClick.Next(WorldToSquareCell(Vector3(click.World)));
        })
        .AddTo(UntilDestroyed);
    _model.LoadLevel
        .Subscribe([this](const LoadLevelCommand& command) {
            // The newest wins.
            _loading.Clear();
            _loading.Run(TryLoad(command), "building a level");
        })
        .AddTo(UntilDestroyed);
    _model.ChangeTile
        .Subscribe([this](const ChangeTileCommand& command) {
            if (!IsInside(command.Cell)) return;
            SetUpTile(*_tiles[IndexOf(command.Cell)], command.Cell, command.Tile);
            FreeNeighbours();
            TouchUp();
        })
        .AddTo(UntilDestroyed);
    _model.AddObject
        .Subscribe([this](const BasicObjectData& record) { _loading.Run(AddObject(record), "adding"); })
        .AddTo(UntilDestroyed);
    _model.DestroyObject
        .Subscribe([this](const ObjectRef& object) {
            if (!object) return;
            object->RemoveFromScene();
            TouchUp();
        })
        .AddTo(UntilDestroyed);
    _model.Dump
        .Subscribe([this](const auto& request) {
            request.Next(Dump(request.Parameter));
            request.Complete();
        })
        .AddTo(UntilDestroyed);

    maskBuilder.Configure(cameras, LastData | Select([](const std::shared_ptr<const LevelData>& level) {
                                       return level ? level->World() : nullptr;
                                   }));
    _mask = maskBuilder.CreateMask();
}

void LevelBuilder::OnDestroyed() {
    if (Art* art = Art::Current()) art->SetColors({});
}

bool LevelBuilder::IsInside(Vector2Int cell) const {
    return !_tiles.empty() && Utils::CellUtils::IsInside(cell, Size());
}

std::size_t LevelBuilder::IndexOf(Vector2Int cell) const {
    return static_cast<std::size_t>(CellToIndex(Size(), cell));
}

CTile& LevelBuilder::TopTile(Vector2Int cell) const {
    const Vector2Int above = cell + Vector2Int(0, 1);
    return IsInside(above) ? *_tiles[IndexOf(above)] : CTile::Border();
}

CTile& LevelBuilder::GetTile(Vector2 gridPosition, const ConfigurableSceneObject* whoAsks) const {
    const Vector2Int cell = RoundToVector2Int(gridPosition);
    if (!IsInside(cell)) return CTile::Border();
    CTile* other = _overrides.Find(cell);
    const bool isOther = other && (!whoAsks || _overrides.OwnerOf(cell) != whoAsks);
    return isOther ? *other : *_tiles[IndexOf(cell)];
}

Task<> LevelBuilder::TryLoad(LoadLevelCommand command) {
    try {
        co_await Load(std::move(command));
        co_return;
    } catch (...) {
        Log::Exception("building a level", std::current_exception());
    }
    _model.BuildFailed.Next();
}

Task<> LevelBuilder::Load(LoadLevelCommand command) {
    const LevelData& level = *command.Data;
    const Vector2Int size = level.Size();
    if (level.Static.Tiles.size() != static_cast<std::size_t>(size.X * size.Y))
        throw std::runtime_error("the level " + level.ToString() + " has more or fewer cells than its size");
    Cleanup();
    LastData.Set(command.Data);
    _air = AirsPerLevelsTable::Find(level.Id());
    if (Art* art = Art::Current()) art->SetColors(_air ? Recolouring(_air->Colors) : Recolouring());
    Scenery.BuildBackground(size, *level.World(), *_cameras);
    BuildTiles(level);
    BuildFrame();
    // What is built behind the shutter takes several frames, so that none is a long one.
    co_await NextFrame();
    if (level.Static.Gateways) co_await SpawnObjects(*level.Static.Gateways, command.DropState);
    co_await SpawnObjects(level.Static.Objects, command.DropState);
    co_await NextFrame();
    const TakenPlaces things = FindThings();
    BuildGround(things);
    BuildSurroundings(things, false);
    std::shared_ptr<const WorldAudioLayer> sounds = AudioOf(*level.World());
    co_await NextFrame();
    // Another thread has opened them meanwhile.
    BeginAudio(sounds);
    _dimensions->Dimensions.Publish({0, 0, static_cast<float>(size.X), static_cast<float>(size.Y)});
    _model.LevelBuilt.Next();
}

std::shared_ptr<const WorldAudioLayer> LevelBuilder::AudioOf(const WorldItem& world) const {
    bool isOpen = _model.Ground.HasSky() && !world.OpenAudio.IsEmpty();
    return isOpen ? world.OpenAudio.Load() : world.GetAudio();
}

void LevelBuilder::BeginAudio(const std::shared_ptr<const WorldAudioLayer>& layer) const {
    if (!Audio || !layer) return;
    Audio->Model().SetupSource.Next({AudioEventEnum::Ambient, layer->Ambient, true});
    Audio->Model().SetupSource.Next({AudioEventEnum::Music, layer->Music, true});
}

void LevelBuilder::Cleanup() {
    _touchingUp.Dispose();
    _unmade.clear();
    if (_tiles.empty()) return;
    _ground.Clear();
    // One that was still being built has some that are in no list yet.
    for (const ObjectRef& object : std::exchange(_spawned, {})) {
        if (object) object->RemoveFromScene();
    }
    // They leave the list when they end.
    for (const ObjectRef& object : std::vector<ObjectRef>(_model._objects.begin(), _model._objects.end())) {
        if (object) object->RemoveFromScene();
    }
    _model._objects.Clear();
    _overrides.Clear();
    _tileStates.Clear();
    for (const Held<CTile>& tile : std::exchange(_tiles, {})) tile->RemoveFromScene.Next();
    for (const Held<CTile>& tile : std::exchange(_frame, {})) tile->RemoveFromScene.Next();
    _mosaics.clear();
    _model.GridState.Clear();
}

void LevelBuilder::SetUpTile(CTile& tile, Vector2Int cell, const TileData& data) {
    tile.Setup.Next({.World = LastData.Value()->World(),
                     .Body = TilesRoot,
                     .Type = data.Type,
                     .Visual = data.Visual,
                     .TopTile = Held<CTile>(&TopTile(cell)),
                     .Cell = cell});
}

Held<CTile> LevelBuilder::AddTile(SceneObject& root, Vector2Int cell, const TileData& data) {
    Tile& view = _tilePool.Spawn(true, &root);
    Held<CTile> tile = view.Contract();
    SetUpTile(*tile, cell, data);
    tile->State
        .Subscribe([this, cell](const TileState& state) {
            if (!_overrides.Find(cell)) SetState(cell, state);
        })
        .AddTo(_tileStates);
    _mosaics[MosaicOf(cell)] = view.TileRenderer;
    return tile;
}

std::size_t LevelBuilder::MosaicOf(Vector2Int cell) const {
    return static_cast<std::size_t>((cell.Y + 1) * (Size().X + 2) + cell.X + 1);
}

void LevelBuilder::BuildTiles(const LevelData& level) {
    const Vector2Int size = level.Size();
    _mosaics.assign(static_cast<std::size_t>((size.X + 2) * (size.Y + 2)), nullptr);
    _tiles.assign(level.Static.Tiles.size(), nullptr);
    // From the last one down: each needs to know the one above it.
    for (int i = static_cast<int>(_tiles.size()) - 1; i >= 0; --i) {
        const auto index = static_cast<std::size_t>(i);
        _tiles[index] = AddTile(TilesRoot->Object(), IndexToCell(size, i), level.Static.Tiles[index]);
    }
}

void LevelBuilder::BuildFrame() {
    const Vector2Int size = Size();
    for (int y = size.Y; y >= -1; --y) {
        for (int x = -1; x <= size.X; ++x) {
            if (IsInside({x, y})) continue;
            _frame.push_back(AddTile(
                *FrameRoot, {x, y}, {TileTypeEnum::DefaultIndestructible, static_cast<std::uint8_t>(x ^ y)}));
        }
    }
}

TakenPlaces LevelBuilder::FindThings() const {
    TakenPlaces things;
    for (const ObjectRef& object : _model._objects) {
        const Vector2 place = object->GridPosition.Value();
        things.Places.push_back(place);
        // Nor into the rope's way.
        if (auto* gateway = dynamic_cast<const GatewayItem*>(&object->Placeable()))
            things.Places.push_back(place + Vector2(0, static_cast<float>(gateway->Height)));
    }
    return things;
}

void LevelBuilder::BuildGround(const TakenPlaces& things) {
    _ground.Clear();
    // Where the level goes on as soil or sky, its frame is no rock.
    for (const Held<CTile>& tile : _frame)
        tile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultIndestructible, tile->Cell(),
                         tile->State.Value().Visual});
    _ground.Build(
        _model.GridState, Size(), LastData.Value()->World(), _mosaics,
        [this](Vector2Int cell) { return _overrides.Find(cell) != nullptr; }, things);
    for (const Held<CTile>& tile : _frame) {
        if (_model.Ground.At(tile->Cell()) == Matter::Rock) continue;
        tile->State.Set({TileStageEnum::Normal, TileTypeEnum::UnmaskedIndestructible, tile->Cell(),
                         tile->State.Value().Visual});
    }
}

void LevelBuilder::BuildSurroundings(const TakenPlaces& things, bool isTouchUp) {
    const WorldItem& world = *LastData.Value()->World();
    Scenery.Build(_model.Ground, world, _air.get(), *_container);
    _mask->Color.Set(world.BackgroundOuterColor);
    _mask->Build.Next({.Grid = &_model.GridState,
                       .BuildDecor = true,
                       .LevelDimensions = Size(),
                       .Things = things,
                       .IsTouchUp = isTouchUp});
}

void LevelBuilder::TouchUp() {
    // When the finger rests.
    constexpr double Seconds = 0.15;
    BuildGround(FindThings());
    _touchingUp = Timer(Seconds).Subscribe([this] { BuildSurroundings(FindThings(), true); });
}

void LevelBuilder::FreeNeighbours() {
    for (const ObjectRef& object : _model._objects)
        object->ProcessNeighbours(
            [this, &object](Vector2 position) -> CTile& { return GetTile(position, object.Get()); });
}

void LevelBuilder::SetState(Vector2Int cell, const TileState& state) {
    _model.GridState.Set(cell, state);
    if (IsInside(cell)) _ground.Follow(state);
}

Task<SceneObjectFactory::Spawned> LevelBuilder::Spawn(BasicObjectData record,
                                                      const Quarro::DropState* dropState) {
    static const Quarro::DropState none;
    if (record.ItemId.empty()) co_return SceneObjectFactory::Spawned{};
    std::shared_ptr<const WorldItem> world = LastData.Value()->World();
    SceneObjectFactory::LevelConfig config{*world, dropState ? *dropState : none, *ObjectsRoot};
    try {
        ContentLimits::CheckReach(record);
        co_return co_await _objectFactory->Create(record, config);
    } catch (const std::exception& error) {
        Log::Error(record.ItemId + ": " + error.what());
    }
    co_return SceneObjectFactory::Spawned{};
}

Task<int> LevelBuilder::SpawnObjects(const std::vector<BasicObjectData>& records,
                                     const Quarro::DropState* dropState) {
    _spawned.clear();
    for (auto record = records.begin(); record != records.end(); ++record) {
        if (_model._objects.Count() + std::ssize(_spawned) >= ContentLimits::MaxLevelThings) {
            Log::Error("The level has more things than there is room for");
            _unmade.insert(_unmade.end(), record, records.end());
            break;
        }
        const SceneObjectFactory::Spawned spawned = co_await Spawn(*record, dropState);
        if (spawned.Result == SpawnResult::NotFound) {
            Log::Error("Item not found (" + LastData.Value()->World()->ResourceId + "): " + record->ItemId);
            _unmade.push_back(*record);
        }
        if (spawned.Result != SpawnResult::Ok) continue;
        PreBind(*spawned.Object);
        _spawned.push_back(*spawned.Object);
    }
    const std::vector<ObjectRef> batch = std::exchange(_spawned, {});
    for (const ObjectRef& object : batch) {
        if (object) Bind(*object);
    }
    co_return static_cast<int>(batch.size());
}

Task<> LevelBuilder::AddObject(BasicObjectData record) {
    if (_tiles.empty()) co_return;
    const SceneObjectFactory::Spawned spawned = co_await Spawn(record, nullptr);
    if (spawned.Result == SpawnResult::NotFound) _unmade.push_back(std::move(record));
    if (spawned.Result != SpawnResult::Ok) co_return;
    PreBind(*spawned.Object);
    Bind(*spawned.Object);
    TouchUp();
}

void LevelBuilder::PreBind(ConfigurableSceneObject& object) {
    RemoveDuplicates(object);
    std::vector<Held<CTile>> tiles = object.GetTileOverrides();
    if (tiles.empty()) return;
    for (const Held<CTile>& tile : tiles) {
        const Vector2Int cell = tile->Cell();
        if (IsInside(cell))
            _overrides.Add(tile, object, [this, cell](const TileState& state) { SetState(cell, state); });
    }
    object.OnDestroyAsObservable()
        .Subscribe([this, owner = ObjectRef(object)] { ReleaseOverrides(owner); })
        .AddTo(_tileStates);
}

void LevelBuilder::ReleaseOverrides(const ObjectRef& owner) {
    for (Vector2Int cell : _overrides.Release(owner)) SetState(cell, _tiles[IndexOf(cell)]->State.Value());
}

void LevelBuilder::RemoveDuplicates(const ConfigurableSceneObject& object) {
    const PlaceableItem& item = object.Placeable();
    const bool isGateway = dynamic_cast<const GatewayItem*>(&item) != nullptr;
    auto same = std::find_if(_model._objects.begin(), _model._objects.end(), [&](const ObjectRef& other) {
        return other && &other->Placeable() == &item &&
               (isGateway || (other->GridPosition.Value() == object.GridPosition.Value() &&
                              other->Transformations.Value() == object.Transformations.Value()));
    });
    if (same != _model._objects.end()) RemoveDuplicate(**same, "by position and type");
    for (const Held<CTile>& tile : object.GetTileOverrides()) {
        if (ConfigurableSceneObject* other = _overrides.OwnerOf(tile->Cell()); other && other != &object)
            RemoveDuplicate(*other, "by tile overrides");
    }
}

void LevelBuilder::RemoveDuplicate(ConfigurableSceneObject& object, const char* why) {
    Log::Error("Duplicate destroyed: " + object.Placeable().ResourceId + " (" + why + ")");
    const ObjectRef removed(object);
    _model.GivesWay.Next(removed);
    _model._objects.Remove(removed);
    std::erase(_spawned, removed);
    ReleaseOverrides(removed);
    object.RemoveFromScene();
}

void LevelBuilder::Bind(ConfigurableSceneObject& object) {
    object.OnDestroyAsObservable()
        .Subscribe([this, bound = ObjectRef(object)] { _model._objects.Remove(bound); })
        .AddTo(_tileStates);
    const ConfigurableSceneObject::GetTile getTile = [this, &object](Vector2 position) -> CTile& {
        return GetTile(position, &object);
    };
    object.ProcessNeighbours(getTile);
    object.LinkToTiles(getTile);
    _model._objects.Add(object);
}

std::shared_ptr<const LevelData> LevelBuilder::Dump(const DumpSettings& settings) {
    const LevelData& level = *LastData.Value();
    const Vector2Int size = level.Size() + settings.BottomLeftOffset + settings.TopRightOffset;
    auto isInside = [size](Vector2Int cell) { return Utils::CellUtils::IsInside(cell, size); };
    auto dump = std::make_shared<LevelData>();
    dump->Meta = level.Meta.WithSize(size);
    dump->Static.Tiles.resize(static_cast<std::size_t>(size.X * size.Y));
    std::ranges::generate(dump->Static.Tiles, TileData::GenerateDefault);
    // What an object keeps free counts as free, also where it was moved in the meantime.
    FreeNeighbours();
    for (const Held<CTile>& tile : _tiles) {
        const Vector2Int cell = tile->Cell() + settings.BottomLeftOffset;
        if (isInside(cell))
            dump->Static.Tiles[static_cast<std::size_t>(CellToIndex(size, cell))] = tile->Dump();
    }
    // Only what this cuts off goes. Some decorations have always stood beyond the border.
    auto add = [&](BasicObjectData record) {
        const Vector2Int cell = RoundToVector2Int(record.GridPosition);
        if (isInside(cell) || !IsInside(cell - settings.BottomLeftOffset))
            dump->Static.Objects.push_back(std::move(record));
    };
    for (const ObjectRef& object : _model._objects) add(object->Dump(settings.BottomLeftOffset));
    for (BasicObjectData record : _unmade) {
        record.GridPosition += static_cast<Vector2>(settings.BottomLeftOffset);
        add(std::move(record));
    }
    return dump;
}

}  // namespace Quarro
