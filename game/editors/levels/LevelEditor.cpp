#include "game/editors/levels/LevelEditor.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/graphics/Sortable.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/storage/DraftStorage.h"
#include "game/app/tools/CellUtils.h"
#include "game/app/tools/VectorExtensions.h"
#include "game/audio/Vibration.h"
#include "game/content/catalogs/ILevelCatalog.h"
#include "game/content/drawings/DrawingThings.h"
#include "game/content/items/CollectableItem.h"
#include "game/content/objects/ParameterFormat.h"
#include "game/content/records/ContentLimits.h"
#include "game/content/tiles/CTile.h"
#include "game/editors/EditorNames.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/editors/levels/LevelFaults.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/level/play/build/SceneObjectFactory.h"
#include "game/level/rewards/DropState.h"
#include "game/mechanics/platforms/PathPlatformMechanicsObject.h"
#include "game/story/messenger/MessengerDialogsDatabase.h"
#include "game/story/triggers/DialogTriggerMechanicsObject.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(LevelEditor);

using Utils::CellUtils::ClampToGrid;

// In the editor, the ground must not hide objects.
static void BringInFrontOfGround(ConfigurableSceneObject& object) {
    constexpr int SortingOffset = 300;
    object.Object().ForEachBelow<Sortable>(true, [](Sortable& part) { part.SortingOrder += SortingOffset; });
}

// Whether the ground could hide the object. Most objects clear the ground where they are placed; moving
// platforms and items that can be buried don't.
static bool CanBeHiddenByGround(const ConfigurableSceneObject& object) {
    auto* item = dynamic_cast<const CollectableItem*>(&object.Placeable());
    return item ? item->CanBeBurried : dynamic_cast<const PathPlatformMechanicsObject*>(&object) != nullptr;
}

// Whether the object is a letter without text: no dialog is chosen for it, or the chosen dialog is only
// spoken, never written.
static bool IsEmptyLetter(const BasicObjectData& object) {
    const std::string* idText = object.FindParameter(DialogTriggerMechanicsObject::DialogParamName);
    if (!idText) return false;
    const auto dialog = static_cast<DialogIdEnum>(ParameterFormat::Parse<int>(*idText).value_or(-1));
    return !MessengerDialogsDatabase::Get(dialog, true);
}

void LevelEditor::Construct(LevelEditorModel& model, LevelBuilderModel& builder,
                            SceneToLevelModel& sceneToLevel, PlaceableSelectorModel& selector,
                            SceneObjectFactory& factory, Vibration& vibration) {
    _levelEditorModel = &model;
    _builder = &builder;
    _sceneToLevel = &sceneToLevel;
    _selector = &selector;
    _factory = &factory;
    _vibration = &vibration;

    sceneToLevel.LoadFromData.Subscribe([this](const LevelPointer& level) { Open(level); })
        .AddTo(UntilDestroyed);
    sceneToLevel.Create.Subscribe([this](const LevelMeta& meta) { Open(GenerateNewRandomGround(meta)); })
        .AddTo(UntilDestroyed);
    builder.BuildFailed.Subscribe([this] { ExitAfterFailure(); }).AddTo(UntilDestroyed);
    builder.LevelBuilt
        .Subscribe([this] {
            const LevelPointer builtLevel = std::exchange(_levelBeingBuilt, nullptr);
            if (builtLevel && builtLevel->Static.TilesWithoutHoles.empty()) RestoreGuessedGround();
            // Start with a brush that adds ground, so that the player's first tap doesn't cut a hole. A
            // player who was already painting keeps his brush.
            bool wasPainting = Model().State.Value() == EditorStateEnum::TileMode;
            if (!wasPainting && _levelEditorModel->Tile.Value() == TileTypeEnum::Empty)
                _levelEditorModel->Tile.Set(TileTypeEnum::DefaultDiggable);
            Model().State.Set(EditorStateEnum::TileMode);
        })
        .AddTo(UntilDestroyed);
    builder.Objects()
        .Added()
        .Subscribe([](const ListItem<Ref<ConfigurableSceneObject>>& added) {
            if (CanBeHiddenByGround(*added.Value)) BringInFrontOfGround(*added.Value);
        })
        .AddTo(UntilDestroyed);
    // When an object is removed, the ground that it had cleared returns.
    (builder.Objects().Removed() | LastOfFrame())
        .Subscribe([this] { _builder->RefillGround.Execute(); })
        .AddTo(UntilDestroyed);
    builder.ObjectReplaced
        .Subscribe([this](const Ref<ConfigurableSceneObject>& object) {
            Log(EditorText("editor.replaced", DisplayName(*object)));
        })
        .AddTo(UntilDestroyed);
    model.Paint.Subscribe([this](Vector2Int cell) { Paint(cell); }).AddTo(UntilDestroyed);
    model.RestoreTile
        .Subscribe([this](const ChangeTileCommand& previousTile) {
            _builder->ChangeTile.Execute(previousTile);
            MarkChanged();
        })
        .AddTo(UntilDestroyed);
    (model.Tile | Skip(1))
        .Subscribe([&vibration] { vibration.Vibrate(VibrationTypeEnum::Success); })
        .AddTo(UntilDestroyed);

    model.Exit
        .Subscribe([this] {
            const bool isChanged = Model().IsChanged.Value();
            AskBefore(EditorText(isChanged ? "editor.exit.unsaved" : "editor.exit"), [this] {
                DiscardEditedObject();
                DiscardDraft();
                Model().State.Set(EditorStateEnum::Inactive);
                _sceneToLevel->Exit.Execute(false);
            });
        })
        .AddTo(UntilDestroyed);
    model.Play.Subscribe([this] { _tasks.Run(PlayTest(), "testing the level"); }).AddTo(UntilDestroyed);
    model.Save.Subscribe([this] { _tasks.Run(SaveLevel(), "saving the level"); }).AddTo(UntilDestroyed);
    model.Resize.Subscribe([this](const LevelGrowth& growth) { _tasks.Run(ResizeLevel(growth), "resizing"); })
        .AddTo(UntilDestroyed);
}

void LevelEditor::OnDestroyed() {
    _tasks.Dispose();
    _loadTask.Dispose();
    for (const auto& world : _worlds) world->Unload();
}

Vector2Int LevelEditor::Size() const { return _levelEditorModel->Meta.Value().Size; }

LevelEditor::LevelPointer LevelEditor::GenerateNewRandomGround(const LevelMeta& meta) {
    auto level = std::make_shared<LevelData>();
    level->Meta = meta;
    level->Static.Tiles.resize(static_cast<std::size_t>(meta.Size.X * meta.Size.Y));
    std::ranges::generate(level->Static.Tiles, TileData::GenerateDefault);
    return level;
}

void LevelEditor::Open(const LevelPointer& level) {
    // A new request cancels the previous one.
    _loadTask.Clear();
    _loadTask.Run(Load(level), "opening a level");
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
        ExitAfterFailure();
        co_return;
    }
    _worlds.insert(world);
    DiscardEditedObject();
    const bool isChanged = level == _levelEditorModel->UnsavedLevel;
    if (!isChanged) DiscardDraft();
    if (const std::shared_ptr<ILevelCatalog> catalog = level->Meta.Catalog.lock())
        Model().CanSave.Set(CanWrite(catalog->Options()));
    _levelEditorModel->Meta.Publish(level->Meta);
    _selector->SetDatabases(world->GetAllDatabases());
    if (isChanged) MarkChanged();
    _levelBeingBuilt = level;
    _builder->LoadLevel.Execute({level, &DropState::Empty()});
}

void LevelEditor::ExitAfterFailure() {
    Log(EditorText("editor.levels.unopened"));
    DiscardEditedObject();
    // Don't call `DiscardDraft`: it would delete the draft, which the editor can try to open again when it
    // next starts.
    Model().IsChanged.Set(false);
    Model().State.Set(EditorStateEnum::Inactive);
    _sceneToLevel->Exit.Execute(false);
}

void LevelEditor::Paint(Vector2Int cell) {
    constexpr int VariantCount = 64;
    if (Model().State.Value() != EditorStateEnum::TileMode || ClampToGrid(cell, Size()) != cell) return;
    const TileData tile{_levelEditorModel->Tile.Value(),
                        static_cast<std::uint8_t>(Random::Gameplay().Range(0, VariantCount))};
    _builder->ChangeTile.Execute({cell, tile});
    _vibration->Vibrate(VibrationTypeEnum::Selection);
    MarkChanged();
}

Task<ConfigurableSceneObject*> LevelEditor::Spawn(BasicObjectData data) {
    const SceneObjectFactory::LevelConfig config{*_levelEditorModel->Meta.Value().World, DropState::Empty(),
                                                 Object()};
    const SceneObjectFactory::Spawned spawned = co_await _factory->Create(data, config);
    if (spawned.Object) {
        BringInFrontOfGround(*spawned.Object);
    } else {
        Log(EditorText("editor.unspawned", ReadableName(EnumText(spawned.Result))));
    }
    co_return spawned.Object;
}

bool LevelEditor::IsFull() const { return _builder->Objects().Count() >= ContentLimits::MaxLevelObjects; }

Vector2Int LevelEditor::NearestAllowedCell(Vector2Int cell) const { return ClampToGrid(cell, Size()); }

Vector2 LevelEditor::OffsetFromCellCenter(const std::string& itemId) const {
    const Drawings::Thing* thing = Drawings::FindThing(itemId);
    return thing ? thing->Offset : Vector2();
}

Vector2 LevelEditor::NearestPosition(const ConfigurableSceneObject& object, Vector2 worldPoint) const {
    const Snapping& snapping = object.Placeable().Snapping;
    const Vector2 offset = OffsetFromCellCenter(object.Placeable().ItemId());
    Vector2 position = Extensions::Snap(ClampToGrid(worldPoint, Size()) - offset, snapping) + offset;
    // Snapping may have moved the position outside the level again. If so, go back by one step.
    const Vector2 clampedPosition = ClampToGrid(position, Size());
    if (position.X != clampedPosition.X)
        position.X += position.X < clampedPosition.X ? snapping.XStep() : -snapping.XStep();
    if (position.Y != clampedPosition.Y)
        position.Y += position.Y < clampedPosition.Y ? snapping.YStep() : -snapping.YStep();
    if (object.GetTileOverrides().empty()) return position;
    // An object with tiles of its own, such as a door, needs all of them inside the level.
    const Vector2Int baseCell = RoundToVector2Int(object.GridPosition.Value());
    for (const ObjectCell& cell : object.Cells().Value()) {
        const Vector2Int wantedCell = RoundToVector2Int(position) + cell.Position() - baseCell;
        position += static_cast<Vector2>(ClampToGrid(wantedCell, Size()) - wantedCell);
    }
    return position;
}

void LevelEditor::Add(const BasicObjectData& data) {
    if (IsEmptyLetter(data)) Log(EditorText("editor.unchosen"));
    _builder->AddObject.Execute(data);
}

void LevelEditor::Remove(const Ref<ConfigurableSceneObject>& object) {
    _builder->DestroyObject.Execute(object);
}

void LevelEditor::RestoreGuessedGround() {
    for (const Ref<ConfigurableSceneObject>& object : _builder->Objects()) {
        for (const Held<CTile>& tile : object->GetTileOverrides()) {
            const Vector2Int cell = tile->Cell(), oneColumn(1, 0);
            const TileState *left = _builder->GridState.Find(cell - oneColumn),
                            *right = _builder->GridState.Find(cell + oneColumn);
            const bool isGround = left && left->Type >= TileTypeEnum::DefaultDiggable &&
                                  left->Type <= TileTypeEnum::DefaultIndestructible;
            if (isGround && right && left->Type == right->Type)
                _builder->ChangeTile.Execute({cell, {left->Type, left->Visual}});
        }
    }
}

// Returns the number of objects and non-empty cells.
static std::ptrdiff_t CountContents(const LevelData& level) {
    auto isEmpty = [](const TileData& tile) { return tile.Type == TileTypeEnum::Empty; };
    return std::ssize(level.Static.Objects) + std::ssize(level.Static.Tiles) -
           std::ranges::count_if(level.Static.Tiles, isEmpty);
}

Task<> LevelEditor::ResizeLevel(LevelGrowth growth) {
    const DumpSettings sameSize, newSize(Size(), growth.BottomLeft, growth.TopRight);
    const LevelPointer currentLevel = co_await Last(_builder->Dump.Execute(sameSize));
    const LevelPointer resizedLevel = co_await Last(_builder->Dump.Execute(newSize));
    auto openResizedLevel = [this, resizedLevel] {
        _levelEditorModel->UnsavedLevel = resizedLevel;
        _sceneToLevel->LoadFromData.Execute(resizedLevel);
    };
    if (CountContents(*currentLevel) == CountContents(*resizedLevel)) {
        openResizedLevel();
    } else {
        AskBefore(EditorText("editor.cutoff"), openResizedLevel);
    }
}

Task<> LevelEditor::PlayTest() {
    if (!LevelFaults::HasStart(_builder->Objects())) {
        Log(EditorText(LevelFaults::NoStartKey));
        co_return;
    }
    const std::string faultKey = LevelFaults::FindExitOrDoorFault(_builder->Objects());
    if (!faultKey.empty()) {
        const bool isSure = co_await Ask(EditorText("editor.fault.question", EditorText(faultKey)));
        if (!isSure) co_return;
    }
    const DumpSettings sameSize;
    const LevelPointer dump = co_await Last(_builder->Dump.Execute(sameSize));
    auto testLevel = std::make_shared<LevelData>(*dump);
    testLevel->Validate(_levelEditorModel->Meta.Value().Catalog.lock().get());
    testLevel->TempDump = true;
    if (HasUnsavedWork()) WriteDraft(*testLevel);
    _sceneToLevel->PlayTemp.Execute(testLevel);
}

Promise<bool> LevelEditor::SaveDraft() {
    if (_levelBeingBuilt) return WriteDraft(*_levelBeingBuilt);
    LevelData draft;
    // `Dump` answers synchronously.
    const Subscription dumpSubscription =
        _builder->Dump.Execute().Subscribe([&draft](const LevelPointer& dump) { draft = *dump; });
    AddEditedObject(draft.Static.Objects);
    return WriteDraft(std::move(draft));
}

Promise<bool> LevelEditor::WriteDraft(LevelData draft) const {
    // Store the ground without the holes that objects cleared for themselves. The objects clear them again
    // when the level is opened.
    if (!draft.Static.TilesWithoutHoles.empty())
        draft.Static.Tiles = std::move(draft.Static.TilesWithoutHoles);
    return Storage().SaveDraftAsync(DraftSlot, std::make_shared<const LevelData>(std::move(draft)));
}

Task<> LevelEditor::SaveLevel() {
    SaveDraftNow();
    const DumpSettings sameSize;
    const LevelPointer dump = co_await Last(_builder->Dump.Execute(sameSize));
    _sceneToLevel->Save.Execute(dump);
}

}  // namespace Quarro
