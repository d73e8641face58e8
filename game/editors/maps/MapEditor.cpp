#include "game/editors/maps/MapEditor.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/tools/CellUtils.h"
#include "game/app/tools/VectorExtensions.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/ContentLimits.h"
#include "game/content/records/FileNames.h"
#include "game/content/records/LevelDataUtils.h"
#include "game/editors/EditorNames.h"
#include "game/editors/SaveWork.h"
#include "game/editors/levels/LevelFaults.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/level/play/build/SceneObjectFactory.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/objects/MapGateObject.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapRuinObject.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/SceneToMapModel.h"
#include "game/services/localization/TranslationManager.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(MapEditor);

void MapEditor::Construct(SceneToMapModel& scene, MapBuilderModel& builder, PlaceableSelectorModel& selector,
                          ProgressModel& progress, SceneObjectFactory& factory) {
    _scene = &scene;
    _builder = &builder;
    _selector = &selector;
    _progress = &progress;
    _objectFactory = &factory;
    (builder.LatestBuiltMap | Where([](const std::string& stageId) { return !stageId.empty(); }))
        .Subscribe([this](const std::string& stageId) {
            Model().State.Set(EditorStateEnum::ObjectsMode);
            _scene->MapBuilt.Next(stageId);
        })
        .AddTo(UntilDestroyed);
    scene.LoadMap
        .Subscribe([this](Scenes::Model::CrossSceneDataHolder* holder) {
            UntilDestroyed.Run(Load(holder), "opening the map in the editor");
        })
        .AddTo(UntilDestroyed);
    Model()
        .Exit
        .Subscribe([this] {
            _leaveTask.Clear();
            _leaveTask.Run(Leave(), "leaving the map");
        })
        .AddTo(UntilDestroyed);
    // A player who continues editing during the save no longer wants to leave.
    auto cancelLeaving = [this] { _leaveTask.Clear(); };
    selector.OpenObjectSelector.Subscribe(cancelLeaving).AddTo(UntilDestroyed);
    (Model().State | Where([](EditorStateEnum state) { return state == EditorStateEnum::EditingObject; }))
        .Subscribe(cancelLeaving)
        .AddTo(UntilDestroyed);
    Model().Save.Subscribe([this] { _saveTasks.Run(Save(), "saving the map"); }).AddTo(UntilDestroyed);
}

Task<> MapEditor::Load(Scenes::Model::CrossSceneDataHolder* holder) {
    _holder = holder;
    _catalog = holder->Catalog;
    Model().CanSave.Set(CanWrite(_catalog->Options()));
    std::shared_ptr<const MapData> map = co_await LoadDraftOrSaved(holder->MapData);
    co_await map->Stage()->Load();
    _stage = map->Stage();
    std::vector<const IPlaceableDatabase*> databases;
    for (const StagePlaceableDatabase& database : _stage->GetDatabases()) databases.push_back(&database);
    _selector->SetDatabases(std::move(databases));
    _levels = co_await _catalog->GetListAsync(_stage->ResourceId);
    co_await _progress->LoadUnlockedPlaceholderAsync(_catalog, _stage, map->GetSize());
    _builder->Load.Execute(map);
}

std::string MapEditor::DraftSlot(const StageItem& stage) { return "unsaved_map_" + stage.ResourceId; }

Task<std::shared_ptr<const MapData>> MapEditor::LoadDraftOrSaved(std::shared_ptr<const MapData> savedMap) {
    if (!Model().CanSave.Value()) co_return savedMap;
    auto draft = co_await Storage().ReadAsync<std::optional<MapData>>(DraftSlot(*savedMap->Stage()));
    if (!draft || draft->Stage() != savedMap->Stage()) co_return savedMap;
    draft->Meta.ProgressId = savedMap->ProgressId();
    Model().IsChanged.Set(true);
    co_return std::make_shared<const MapData>(std::move(*draft));
}

Promise<bool> MapEditor::SaveDraft() {
    std::shared_ptr<const MapData> map;
    // `Dump` answers synchronously.
    const Subscription dumpSubscription = _builder->Dump.Execute().Subscribe(
        [&map](const std::shared_ptr<const MapData>& dump) { map = dump; });
    if (!map) return SaveNothing();
    auto draft = std::make_shared<MapData>(*map);
    AddEditedObject(draft->Static.Objects);
    return Storage().SaveDraftAsync<MapData>(CurrentDraftSlot(), draft);
}

Task<> MapEditor::Save() {
    SaveDraftNow();
    // Request the map before waiting for earlier writes. While they finish, the player may pick up another
    // object, which would then be missing from the map.
    _mapToSave = co_await Last(_builder->Dump.Execute());
    if (!_mapToSave) co_return;
    Model().IsChanged.Set(false);
    if (_isSaving.Value()) co_return;
    _isSaving.Set(true);
    const Subscription endOfSaving = Subscription::OnEnd([this] { _isSaving.Set(false); });
    std::shared_ptr<const MapData> savedMap;
    while (_mapToSave) {
        const std::shared_ptr<const MapData> map = std::exchange(_mapToSave, nullptr);
        savedMap = co_await SaveWork<std::shared_ptr<const MapData>>(_catalog, &ILevelCatalog::SaveMapAsync,
                                                                     map, Storage(), Screen());
    }
    if (savedMap) {
        _holder->MapData = savedMap;
        if (!Model().IsChanged.Value()) Storage().DeleteAsync(CurrentDraftSlot());
    } else {
        MarkChanged();
    }
}

Task<> MapEditor::Leave() {
    // Wait for the save: only then is it known whether anything would be lost.
    co_await First(_isSaving | Where([](bool isSaving) { return !isSaving; }));
    AskIfUnsaved(EditorText("editor.leave"), [this] {
        DiscardDraft();
        _scene->Exit.Execute();
    });
}

Task<ConfigurableSceneObject*> MapEditor::Spawn(BasicObjectData data) {
    ConfigurableSceneObject* object = co_await _objectFactory->Create(*_stage, std::move(data), Object());
    if (!object) Log(EditorText("editor.notfound"));
    if (dynamic_cast<MapLevelObject*>(object)) OfferLevels(*object);
    if (dynamic_cast<MapRuinObject*>(object)) OfferRuins(*object);
    co_return object;
}

// Adds a choice. Labels must be unique, so the start of the id is appended to a repeated one.
static void AddChoice(ObjectParameterConstraints& choices, std::string label, const std::string& id) {
    std::string existingId;
    if (choices.TryGet(label, existingId)) label += " [" + id.substr(0, 8) + "]";
    choices.Add(label, id);
}

void MapEditor::OfferLevels(ConfigurableSceneObject& object) const {
    using Corvane::SDK::Localization::TranslationManager;
    const std::string& ownId = static_cast<const MapLevelObject&>(object).LevelId();
    ObjectParameterConstraints choices;
    choices.EditorType = ParameterEditorTypeEnum::StringSelector;
    for (const LevelMeta& level : _levels) {
        if (_builder->Levels().Find(level.Id) && level.Id != ownId) continue;
        const std::string* name = TranslationManager::TryGetTranslation(level.TranslationKey(), true, false);
        bool hasOtherName = name && *name != level.Label;
        std::string label = level.EscapedLabel();
        if (hasOtherName) label += " (" + *name + ")";
        // Put the date or id on its own line, because long names are cut off.
        const std::string detail = DistinguishingText(level, _levels);
        if (!detail.empty()) label += "\n" + detail;
        AddChoice(choices, std::move(label), level.Id);
    }
    object.Parameters.SetConstraints(MapData::LevelParameterName, std::move(choices));
}

void MapEditor::OfferRuins(ConfigurableSceneObject& object) const {
    const std::string& ownId = static_cast<const MapRuinObject&>(object).RuinId();
    ObjectParameterConstraints choices;
    choices.EditorType = ParameterEditorTypeEnum::StringSelector;
    for (const std::shared_ptr<const RuinItem>& ruin : _stage->Ruins) {
        if (_builder->Ruins().Find(ruin->ResourceId) && ruin->ResourceId != ownId) continue;
        AddChoice(choices, ReadableName(FileNames::AssetName(ruin.get())), ruin->ResourceId);
    }
    object.Parameters.SetConstraints(MapRuinObject::RuinParameter, std::move(choices));
}

Vector2 MapEditor::NearestPosition(const ConfigurableSceneObject& object, Vector2 worldPoint) const {
    using namespace Utils::CellUtils;
    Vector2 position = ClampToInfiniteGrid(WorldToIsometricSpace(Vector3(worldPoint)));
    position = Extensions::Snap(position, object.Placeable().Snapping);
    // Snapping may have moved the position just outside the largest map allowed, where objects can't exist.
    constexpr float LastCell = ContentLimits::MaxMapSize - 1;
    return {std::clamp(position.X, 0.0f, LastCell), std::clamp(position.Y, 0.0f, LastCell)};
}

bool MapEditor::IsFull() const { return _builder->Objects().Count() >= ContentLimits::MaxMapObjects; }

Vector2Int MapEditor::NearestAllowedCell(Vector2Int cell) const {
    return Utils::CellUtils::ClampToGrid(cell, _builder->GridSize());
}

void MapEditor::SetUpNewObject(ConfigurableSceneObject& object) const {
    // A new gate starts with the fewest stars allowed: without any, it wouldn't block the way.
    ObjectParameter* stars = object.Parameters.Get(MapGateObject::StarsParameterName);
    std::string min;
    if (stars && stars->Constraints->TryGet(ConstraintNames::Min, min)) stars->StringValue.Set(min);
}

Task<> MapEditor::WarnIfUnplayable(std::string levelId) const {
    const ILevelCatalog::LevelPointer level = co_await _catalog->LoadAsync(levelId, false);
    // If the level no longer exists, the parameter's list shows no choice, so this message says the same.
    if (!level) co_return Log(EditorText("editor.unchosen"));
    if (!HasGateway<StartItem>(*level)) Log(EditorText(LevelFaults::NoStartKey));
    if (!HasGateway<ExitItem>(*level)) Log(EditorText(LevelFaults::NoExitKey));
}

void MapEditor::Add(const BasicObjectData& data) {
    for (const char* parameterName : {MapData::LevelParameterName, MapRuinObject::RuinParameter}) {
        const std::string* chosenId = data.FindParameter(parameterName);
        if (chosenId && chosenId->empty()) Log(EditorText("editor.unchosen"));
    }
    const std::string* levelId = data.FindParameter(MapData::LevelParameterName);
    if (levelId && !levelId->empty()) _checkTasks.Run(WarnIfUnplayable(*levelId), "checking a level");
    // `AddObject` is synchronous, so any object removed during the call was replaced by the new one.
    const Subscription replacementSubscription =
        _builder->Objects().Removed().Subscribe([this](const ListItem<Ref<MapObject>>& replaced) {
            Log(EditorText("editor.replaced", DisplayName(*replaced.Value)));
        });
    _builder->AddObject.Execute(data);
}

void MapEditor::Remove(const Ref<ConfigurableSceneObject>& object) {
    _builder->DestroyObject.Execute(static_cast<MapObject*>(object.Get()));
}

void MapEditor::OnDestroyed() {
    if (_stage) _stage->Unload();
}

}  // namespace Quarro
