#include "game/editors/levels/LevelEditor.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/pool/PoolGroupManager.h"
#include "game/app/tools/CellUtils.h"
#include "game/app/tools/VectorExtensions.h"
#include "game/audio/Vibration.h"
#include "game/content/objects/SceneObjectFactory.h"
#include "game/editors/EditorNames.h"
#include "game/editors/levels/EditorMemory.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelFaults.h"
#include "game/editors/placeables/ObjectSelectorModel.h"
#include "game/level/build/LevelBuilderModel.h"
#include "game/level/drops/DropState.h"
#include "game/level/run/SceneToLevelModel.h"
#include "game/level/tiles/CTile.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(LevelEditor);

using Utils::CellUtils::ClampToGrid;

void LevelEditor::Describe(Description<LevelEditor>& fields) {
    fields.Require("PoolSettings", &LevelEditor::PoolSettings);
}

void LevelEditor::Construct(LevelEditorModel& model, LevelBuilderModel& level, SceneToLevelModel& toScene,
                            ObjectSelectorModel& selector, SceneObjectFactory& factory, Vibration& vibration,
                            EditorMemory& memory) {
    _levelModel = &model;
    _level = &level;
    _toScene = &toScene;
    _selector = &selector;
    _factory = &factory;
    _memory = &memory;

    toScene.LoadFromData.Subscribe([this](const LevelPointer& opened) { Open(opened); })
        .AddTo(UntilDestroyed);
    toScene.Create.Subscribe([this](const LevelMeta& meta) { Open(GenerateNewRandomGround(meta)); })
        .AddTo(UntilDestroyed);
    level.BuildFailed.Subscribe([this] { GiveUp(); }).AddTo(UntilDestroyed);
    level.LevelBuilt
        .Subscribe([this] {
            Model().State.Set(std::exchange(_nextState, EditorStateEnum::TileMode));
            SetLeftOut(std::max(_recorded - _level->Objects().Count(), 0));
            // The labels still tell of the cells of before.
            SwitchDebugView(Model().DebugView.Value());
        })
        .AddTo(UntilDestroyed);
    level.GivesWay
        .Subscribe(
            [this](const Ref<ConfigurableSceneObject>& object) { Log("Replaced: " + EditorName(*object)); })
        .AddTo(UntilDestroyed);
    model.Paint.Subscribe([this](const PaintCommand& command) { Paint(command); }).AddTo(UntilDestroyed);
    model.Undo.Subscribe([this] { Undo(); }).AddTo(UntilDestroyed);
    model.DebugView.Subscribe([this](bool isOn) { SwitchDebugView(isOn); }).AddTo(UntilDestroyed);
    (model.Tile | Skip(1))
        .Subscribe([&vibration] { vibration.Vibrate(VibrationTypeEnum::Success); })
        .AddTo(UntilDestroyed);
    level.ChangeTile.Subscribe([&vibration] { vibration.Vibrate(VibrationTypeEnum::Selection); })
        .AddTo(UntilDestroyed);

    model.Exit
        .Subscribe([this] {
            const bool isLost = Model().IsChanged.Value();
            AskBefore(isLost ? "Exit to catalog without saving?\nYour last changes will be lost."
                             : "Exit to catalog?",
                      [this] {
                          DropObject();
                          Model().State.Set(EditorStateEnum::Inactive);
                          _toScene->Exit.Execute(false);
                      });
        })
        .AddTo(UntilDestroyed);
    model.Play.Subscribe([this] { _dumping.Run(PlayTest(), "trying the level"); }).AddTo(UntilDestroyed);
    model.Save.Subscribe([this] { _dumping.Run(SaveLevel(), "saving the level"); }).AddTo(UntilDestroyed);
    model.Resize
        .Subscribe([this](const LevelGrowth& growth) { _dumping.Run(ResizeLevel(growth), "resizing"); })
        .AddTo(UntilDestroyed);
}

void LevelEditor::OnDestroyed() {
    _dumping.Dispose();
    _loading.Dispose();
    for (const auto& world : _worlds) world->Unload();
}

Vector2Int LevelEditor::Size() const { return _levelModel->Meta.Value().Size; }

bool LevelEditor::IsCellInFieldBounds(Vector2Int cell) const { return ClampToGrid(cell, Size()) == cell; }

std::shared_ptr<const LevelData> LevelEditor::GenerateNewRandomGround(const LevelMeta& meta) {
    auto level = std::make_shared<LevelData>();
    level->Meta = meta;
    level->Static.Tiles.resize(static_cast<std::size_t>(meta.Size.X * meta.Size.Y));
    std::ranges::generate(level->Static.Tiles, TileData::GenerateDefault);
    return level;
}

void LevelEditor::Open(const LevelPointer& level) {
    // The newest wins.
    _loading.Clear();
    _loading.Run(Load(level), "opening a level");
}

Task<> LevelEditor::Load(LevelPointer level) {
    std::shared_ptr<const WorldItem> world = level->World();
    try {
        co_await world->Load(GetWorld());
    } catch (...) {
        Log::Exception("loading the world of " + level->ToString(), std::current_exception());
        world = nullptr;
    }
    if (!world) {
        GiveUp();
        co_return;
    }
    _worlds.insert(world);
    DropObject();
    if (Model().State.Value() == EditorStateEnum::Inactive) {
        // Only who comes back from trying it goes on where he was.
        if (!level->TempDump) *_memory = {};
        _levelModel->Tile.Set(_memory->Tile);
        Model().CanUndo.Set(!_memory->Past.empty());
        if (!level->TempDump) TellIfFixed(level->Meta.Catalog.lock().get());
    }
    _levelModel->Meta.Publish(level->Meta);
    _selector->Offer(world->GetAllDatabases());
    Model().IsChanged.Set(level->IsChanged);
    _recorded = static_cast<int>(level->Static.Objects.size()) + level->LeftOut;
    if (level->Static.Gateways) _recorded += static_cast<int>(level->Static.Gateways->size());
    _level->LoadLevel.Execute({level, &DropState::Empty()});
}

void LevelEditor::GiveUp() {
    Log("This level can't be opened");
    DropObject();
    Model().State.Set(EditorStateEnum::Inactive);
    _toScene->Exit.Execute(false);
}

void LevelEditor::Paint(const PaintCommand& command) {
    constexpr int Looks = 64;
    const auto& [cell, isFirst] = command;
    if (Model().State.Value() != EditorStateEnum::TileMode || !IsCellInFieldBounds(cell)) return;
    const TileData tile{_levelModel->Tile.Value(),
                        static_cast<std::uint8_t>(Random::Shared().Range(0, Looks))};
    // A finger stays on a cell for many frames.
    if (!isFirst && _level->GridState.Find(cell)->Type == tile.Type) return;
    if (isFirst) BeginStep();
    _level->ChangeTile.Execute({cell, tile});
    Model().IsChanged.Set(true);
    const TileState& now = *_level->GridState.Find(cell);
    const bool isThere = now.Type == tile.Type && now.Stage == TileStageEnum::Normal;
    if (isFirst && !isThere && tile.Type != TileTypeEnum::Empty) Log("What stands here keeps its cell free");
}

void LevelEditor::BeginStep() {
    constexpr std::size_t Steps = 50;
    // It answers at once.
    const Subscription asking = _level->Dump.Execute().Subscribe(
        [this](const LevelPointer& level) { _memory->Past.push_back(level); });
    if (_memory->Past.size() > Steps) _memory->Past.erase(_memory->Past.begin());
    Model().CanUndo.Set(!_memory->Past.empty());
}

void LevelEditor::DropStep() {
    if (!_memory->Past.empty()) _memory->Past.pop_back();
    Model().CanUndo.Set(!_memory->Past.empty());
}

void LevelEditor::Undo() {
    auto before = std::make_shared<LevelData>(*_memory->Past.back());
    DropStep();
    // It may have got another name since.
    before->Meta = _levelModel->Meta.Value().WithSize(before->Size());
    before->TempDump = before->IsChanged = true;
    before->LeftOut = LeftOut();
    _nextState = Model().State.Value();
    _toScene->LoadFromData.Execute(before);
}

Task<ConfigurableSceneObject*> LevelEditor::Spawn(BasicObjectData data) {
    const SceneObjectFactory::LevelConfig config{*_levelModel->Meta.Value().World, DropState::Empty(),
                                                 Object()};
    const SceneObjectFactory::Spawned spawned = co_await _factory->Create(data, config);
    if (!spawned.Object) Log(Format("Object not spawned with result: {0}", spawned.Result));
    co_return spawned.Object;
}

Vector2Int LevelEditor::PlaceForNew(Vector2Int centralCell) const { return ClampToGrid(centralCell, Size()); }

Vector2 LevelEditor::PlaceFor(const ConfigurableSceneObject& object, Vector2 world) const {
    const Snapping& snapping = object.Placeable().Snapping;
    Vector2 place = Extensions::Snap(ClampToGrid(world, Size()), snapping);
    // The nearest step may lie outside again, where the object would be lost with the next save.
    const Vector2Int cell = RoundToVector2Int(place), inside = ClampToGrid(cell, Size());
    if (cell.X != inside.X) place.X += cell.X < inside.X ? snapping.XStep() : -snapping.XStep();
    if (cell.Y != inside.Y) place.Y += cell.Y < inside.Y ? snapping.YStep() : -snapping.YStep();
    if (object.GetTileOverrides().empty()) return place;
    // What brings tiles of its own, such as a door, has to have all of them in the level.
    const Vector2Int base = RoundToVector2Int(object.GridPosition.Value());
    for (const ObjectCell& own : object.Cells().Value()) {
        const Vector2Int wanted = RoundToVector2Int(place) + own.Position() - base;
        place += static_cast<Vector2>(ClampToGrid(wanted, Size()) - wanted);
    }
    return place;
}

void LevelEditor::Add(const BasicObjectData& data) {
    const std::string other =
        LevelFaults::WhatIsInTheWay(data, *_levelModel->Meta.Value().World, _level->Objects());
    if (!other.empty()) Log("In one place with: " + other);
    _level->AddObject.Execute(data);
}
void LevelEditor::Remove(const Ref<ConfigurableSceneObject>& object) {
    // It has taken ground away for tiles of its own. Where that lay on both sides, it closes again.
    std::vector<ChangeTileCommand> ground;
    for (const Held<CTile>& own : object->GetTileOverrides()) {
        const Vector2Int cell = own->Cell(), side(1, 0);
        const TileState *left = _level->GridState.Find(cell - side),
                        *right = _level->GridState.Find(cell + side);
        const bool isGround = left && left->Type >= TileTypeEnum::DefaultDiggable &&
                              left->Type <= TileTypeEnum::DefaultIndestructible;
        if (isGround && right && left->Type == right->Type)
            ground.push_back({cell, {left->Type, left->Visual}});
    }
    object->OnDestroyAsObservable()
        .Subscribe([this, ground] {
            for (const ChangeTileCommand& tile : ground) _level->ChangeTile.Execute(tile);
        })
        .AddTo(UntilDestroyed);
    _level->DestroyObject.Execute(object);
}

Task<> LevelEditor::ResizeLevel(LevelGrowth growth) {
    const DumpSettings settings(Size(), growth.BottomLeft, growth.TopRight);
    const LevelPointer dump = co_await Last(_level->Dump.Execute(settings));
    auto resized = std::make_shared<LevelData>(*dump);
    resized->IsChanged = true;
    resized->LeftOut = LeftOut();
    const auto kept = static_cast<int>(resized->Static.Objects.size());
    auto resize = [this, resized] {
        BeginStep();
        _toScene->LoadFromData.Execute(resized);
    };
    if (kept == _level->Objects().Count()) {
        resize();
    } else {
        AskBefore("What stands at this side will be lost. Cut it off?", resize);
    }
}

Task<> LevelEditor::PlayTest() {
    if (!LevelFaults::HasStart(_level->Objects())) {
        Log("This level has no start");
        co_return;
    }
    std::string fault = LevelFaults::WhyItCannotBeWon(_level->Objects());
    if (!fault.empty()) {
        fault += " Try it all the same?";
        const bool isSure = co_await Ask(std::move(fault));
        if (!isSure) co_return;
    }
    const DumpSettings asItIs;
    const LevelPointer dump = co_await Last(_level->Dump.Execute(asItIs));
    auto tried = std::make_shared<LevelData>(*dump);
    tried->Validate(_levelModel->Meta.Value().Catalog.lock().get());
    tried->TempDump = true;
    tried->IsChanged = Model().IsChanged.Value();
    tried->LeftOut = LeftOut();
    _memory->Tile = _levelModel->Tile.Value();
    _toScene->PlayTemp.Execute(tried);
}

Task<> LevelEditor::SaveLevel() {
    const bool maySave = co_await MaySave();
    if (!maySave) co_return;
    if (!LevelFaults::HasStart(_level->Objects())) Log("Without a start, nobody can play it");
    const DumpSettings asItIs;
    const LevelPointer dump = co_await Last(_level->Dump.Execute(asItIs));
    _toScene->Save.Execute(dump);
}

void LevelEditor::SwitchDebugView(bool debugViewEnabled) {
    for (const Ref<DebugTile>& tile : std::exchange(_debugTiles, {})) {
        if (tile) tile->ReturnToPool();
    }
    if (!debugViewEnabled) return;
    const Pool<DebugTile> pool =
        PoolSettings->GetOrCreateManager(GetWorld()).FindPoolByComponent<DebugTile>();
    for (const auto& [cell, state] : _level->GridState) {
        if (!pool || !IsCellInFieldBounds(cell)) continue;
        DebugTile& tile = pool.Spawn();
        tile.Configure(cell, _level->GridState);
        _debugTiles.push_back(tile);
    }
}

}  // namespace Quarro
