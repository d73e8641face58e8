/*
 * Turns level data into a playable scene and keeps it up to date while it is edited. Requests
 * arrive as events on `_model`, to which `Construct` subscribes. A load clears the old level, then
 * builds tiles, objects, ground, surroundings and sound in that order, with pauses in between.
 * Tile edits let objects reopen the cells they need before the ground is redrawn. Loading and
 * adding objects share `_buildTasks`, so a new load also drops unfinished additions.
 */
#include "game/level/play/build/LevelBuilder.h"

#include "engine/base/Log.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Wiring.h"
#include "game/app/CamerasModel.h"
#include "game/app/tools/CellUtils.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/decor/LevelMood.h"
#include "game/level/grid/LevelMaskBuilder.h"
#include "game/level/grid/SceneDimensionsModel.h"
#include "game/level/tiles/Tile.h"

#include <stdexcept>

namespace Quarro {

REGISTER_COMPONENT(LevelBuilder);

void LevelBuilder::Describe(Description<LevelBuilder>& fields) {
    fields.Require("Pool", &LevelBuilder::Pool)
        .Require("TilesRoot", &LevelBuilder::TilesRoot)
        .Require("ObjectsRoot", &LevelBuilder::ObjectsRoot)
        .Require("FrameRoot", &LevelBuilder::FrameRoot)
        .Add("Scenery", &LevelBuilder::Scenery)
        .Add("Audio", &LevelBuilder::Audio);
}

void LevelBuilder::Construct(CWorldTouch& touch, SceneDimensionsModel& dimensions, CamerasModel& cameras,
                             SceneObjectFactory& objectFactory, LevelMaskBuilder& maskBuilder) {
    _dimensions = &dimensions;
    _cameras = &cameras;
    // Tiles and objects must be ready before the subscriptions below, whose handlers use them.
    _tiles.Construct(Pool->GetOrCreateManager(GetWorld()).FindPoolByComponent<Tile>(), TilesRoot, FrameRoot);
    _objects.Construct(objectFactory, ObjectsRoot);

    touch.Click
        .Subscribe([this](const WorldTouch& click) {
            _model.TileClick.Next(Utils::CellUtils::WorldToSquareCell(Vector3(click.World)));
        })
        .AddTo(UntilDestroyed);
    _model.LoadLevel
        .Subscribe([this](const LoadLevelCommand& command) {
            // A new request replaces the one that is still loading.
            _buildTasks.Clear();
            _buildTasks.Run(TryLoad(command), "building a level");
        })
        .AddTo(UntilDestroyed);
    _model.ChangeTile
        .Subscribe([this](const ChangeTileCommand& command) {
            if (!_tiles.IsInside(command.Cell)) return;
            _tiles.Change(command.Cell, command.Tile);
            // The new tile may fill a cell that an object needs open, so objects empty their cells
            // again before the redraw.
            _objects.ClearCellsForObjects();
            // If an object supplies this cell's tile, the change is hidden, and nothing needs redrawing.
            if (!_tiles.OwnerOf(command.Cell)) RedrawAfterEdit();
        })
        .AddTo(UntilDestroyed);
    _model.RefillGround
        .Subscribe([this] {
            // This also refills the holes that objects made, which the next call opens again.
            _tiles.RefillGround();
            _objects.ClearCellsForObjects();
            RedrawAfterEdit();
        })
        .AddTo(UntilDestroyed);
    _model.AddObject
        .Subscribe(
            [this](const BasicObjectData& record) { _buildTasks.Run(AddObject(record), "adding an object"); })
        .AddTo(UntilDestroyed);
    _model.DestroyObject
        .Subscribe([this](const Ref<ConfigurableSceneObject>& object) {
            if (!object) return;
            object->RemoveFromScene();
            RedrawAfterEdit();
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
    // `Load` set these colours on the shared renderer, where they would otherwise stay after the
    // level is gone.
    if (ArtRenderer* artRenderer = ArtRenderer::Current()) artRenderer->SetRecoloring({});
}

Task<> LevelBuilder::TryLoad(LoadLevelCommand command) {
    try {
        co_await Load(std::move(command));
        co_return;
    } catch (...) {
        Log::Exception("building a level", std::current_exception());
    }
    // Reached only after an exception, since a successful load returns above.
    _model.BuildFailed.Next();
}

Task<> LevelBuilder::Load(LoadLevelCommand command) {
    const LevelData& level = *command.Data;
    const Vector2Int size = level.Size();
    // A level of 10 by 8 cells needs exactly 80 records. This is checked before anything is
    // cleared, so that a malformed level leaves the current one in place.
    if (level.Static.Tiles.size() != static_cast<std::size_t>(size.X * size.Y))
        throw std::runtime_error("the level " + level.ToString() + " has more or fewer cells than its size");
    // Stops a redraw still pending from an edit, which could otherwise run while the new level is
    // only partly built.
    _surroundingsTimer.Dispose();
    // Objects go before tiles, since an object's removal can hand its cells back to the tiles
    // beneath, which must still exist.
    _objects.Clear();
    _tiles.Clear();
    // Must be worked out before `LastData` is overwritten. Loading the same data again doesn't
    // count as a different level.
    const bool replacesOtherLevel = LastData.Value() && LastData.Value() != command.Data;
    LastData.Set(command.Data);
    _mood = MoodsPerLevelsTable::Find(level.Id());
    // Without a mood, the default value removes the colours of the previous level.
    if (ArtRenderer* artRenderer = ArtRenderer::Current())
        artRenderer->SetRecoloring(_mood ? Recoloring(_mood->Colors) : Recoloring());
    Scenery.BuildBackground(size, *level.World(), *_cameras);
    _tiles.Build(command.Data);
    // Levels are built over several frames while the shutter is closed, so that no frame takes long.
    co_await Yield();
    if (level.Static.Gateways)
        co_await _objects.Spawn(command.Data, *level.Static.Gateways, command.DropState);
    co_await _objects.Spawn(command.Data, level.Static.Objects, command.DropState);
    co_await Yield();
    // Comes after the objects, which have emptied their cells by now and whose places must stay
    // clear.
    _tiles.BuildGround(_objects.PlacesToKeepClear());
    BuildSurroundings(false);
    // Needs the finished ground, which tells whether the level has a sky.
    std::shared_ptr<const WorldAudioLayer> audioLayer = ChooseAudio(*level.World());
    co_await Yield();
    // By now, another thread has usually read the sound files, so this rarely blocks.
    BeginAudio(audioLayer);
    // Goes out before `LevelBuilt`, so that listeners to that event find the new dimensions.
    _dimensions->Dimensions.Publish({0, 0, static_cast<float>(size.X), static_cast<float>(size.Y)});
    _model.LevelBuilt.Next();
    if (!replacesOtherLevel) co_return;
    // Free the assets that only the previous level needed. Usually a change of scenes does that, but the
    // tutorial's levels follow each other within one scene.
    co_await Yield();
    Assets::Current().ReleaseUnused();
}

std::shared_ptr<const WorldAudioLayer> LevelBuilder::ChooseAudio(const WorldItem& world) const {
    bool isOpen = _model.Ground.HasSky() && !world.OpenSkyAudio.IsEmpty();
    return isOpen ? world.OpenSkyAudio.TryLoad() : world.GetAudio();
}

void LevelBuilder::BeginAudio(const std::shared_ptr<const WorldAudioLayer>& layer) const {
    if (!Audio || !layer) return;
    Audio->Model().SetupSource.Next({AudioEventEnum::Ambient, layer->Ambient, true});
    Audio->Model().SetupSource.Next({AudioEventEnum::Music, layer->Music, true});
}

void LevelBuilder::BuildSurroundings(bool isAfterEdit) {
    const WorldItem& world = *LastData.Value()->World();
    Scenery.Build(_model.Ground, world, _mood.get(), Wiring::ContainerOf(Object()));
    _mask->Color.Set(world.BackgroundOuterColor);
    _mask->Build.Next({.Grid = &_model.GridState,
                       .BuildDecor = true,
                       .LevelDimensions = Size(),
                       .PlacesToKeepClear = _objects.PlacesToKeepClear(),
                       .IsAfterEdit = isAfterEdit});
}

void LevelBuilder::RedrawAfterEdit() {
    // Rebuilding the surroundings takes a while, so it waits for a pause between changes.
    constexpr double Seconds = 0.15;
    _tiles.BuildGround(_objects.PlacesToKeepClear());
    // Assigning replaces the pending timer: edits at 0, 0.1 and 0.2 seconds cause one rebuild, at
    // about 0.35.
    _surroundingsTimer = Timer(Seconds).Subscribe([this] { BuildSurroundings(true); });
}

Task<> LevelBuilder::AddObject(BasicObjectData record) {
    // Without a built level there is nothing to add to, so the request is dropped.
    if (!_tiles.IsBuilt()) co_return;
    const bool isAdded = co_await _objects.Add(LastData.Value(), std::move(record));
    if (isAdded) RedrawAfterEdit();
}

// Call this only once a level is set. The offsets resize the copy: a 10 by 8 level with offsets
// (1, 0) and (2, 1) becomes 13 by 9, and its contents move by (1, 0).
std::shared_ptr<const LevelData> LevelBuilder::Dump(const DumpSettings& settings) {
    const LevelData& level = *LastData.Value();
    const Vector2Int offset = settings.BottomLeftOffset;
    const Vector2Int size = level.Size() + offset + settings.TopRightOffset;
    auto dump = std::make_shared<LevelData>();
    dump->Meta = level.Meta.WithSize(size);
    // Objects may have moved since the level was built, so empty the cells they need now. These cells are
    // then saved as empty.
    _objects.ClearCellsForObjects();
    dump->Static.Tiles = _tiles.Dump(size, offset);
    dump->Static.TilesWithoutHoles = _tiles.DumpWithoutHoles(size, offset);
    dump->Static.Objects = _objects.Dump(offset);
    // Removes only objects that the new size cuts off. Those that were outside the level before, such as some
    // decorations, stay.
    std::erase_if(dump->Static.Objects, [&](const BasicObjectData& record) {
        // Positions are already shifted, so subtracting `offset` gives the old cell. With offset
        // (-1, 0), an object from (0, 4) is now at (-1, 4) and goes, while one from (-2, 4) stays.
        const Vector2Int cell = RoundToVector2Int(record.GridPosition);
        return !Utils::CellUtils::IsInside(cell, size) && _tiles.IsInside(cell - offset);
    });
    return dump;
}

}  // namespace Quarro
