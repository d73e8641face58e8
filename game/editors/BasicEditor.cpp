#include "game/editors/BasicEditor.h"

#include "engine/base/Guid.h"
#include "engine/device/Device.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"
#include "game/app/SceneModel.h"
#include "game/app/storage/DraftStorage.h"
#include "game/content/items/GatewayItem.h"
#include "game/content/objects/MapObject.h"
#include "game/editors/EditorNames.h"
#include "game/editors/placeables/PlaceableSelectorModel.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/events/ScreenMessageLogModel.h"

#include <algorithm>

namespace Quarro {

void BasicEditor::Construct(EditorModel& model, ObjectEditorModel& objectEditor,
                            PlaceableSelectorModel& selector, CamerasModel& cameras,
                            ScreenMessageLogModel& log, ConfirmationDialogModel& confirmation,
                            Scenes::SceneModel& scene, DraftStorage& storage, Device& device) {
    _model = &model;
    _objectEditor = &objectEditor;
    _cameras = &cameras;
    _log = &log;
    _confirmation = &confirmation;
    _storage = &storage;
    _draftSave.emplace(device, [this] {
        const bool isOpen = _model->State.Value() != EditorStateEnum::Inactive;
        return isOpen && HasUnsavedWork() ? SaveDraft() : SaveNothing();
    });
    objectEditor.CurrentObject.Subscribe([this](const ObjectRef& object) { SaveDraftOnChanges(object); })
        .AddTo(UntilDestroyed);
    objectEditor.OtherObjects().Added().Subscribe([this] { _draftSave->Request(); }).AddTo(UntilDestroyed);
    objectEditor.OtherObjects().Removed().Subscribe([this] { _draftSave->Request(); }).AddTo(UntilDestroyed);
    selector.ObjectSelected.Subscribe([this](const std::string& id) { PlaceNewObject(id); })
        .AddTo(UntilDestroyed);
    model.PickObjectForEdit.Subscribe([this](const ObjectRef& object) { PickUp(object); })
        .AddTo(UntilDestroyed);
    objectEditor.SaveObject.Subscribe([this] { PutDown(); }).AddTo(UntilDestroyed);
    objectEditor.DeleteObject.Subscribe([this] { Delete(); }).AddTo(UntilDestroyed);
    objectEditor.MoveObject.Subscribe([this](Vector2 worldPoint) { Move(worldPoint); }).AddTo(UntilDestroyed);
    objectEditor.ChangeTransformation
        .Subscribe([this](const TransformationSettings& settings) {
            _objectEditor->CurrentObject.Value()->Transformations.Set(settings);
        })
        .AddTo(UntilDestroyed);
    // Warn at once, or the player might build for an hour before he finds out that he can't save.
    CombineLatest(scene.Initialized, model.CanSave)
        .Subscribe([this](bool isInitialized, bool canSave) {
            if (isInitialized && !canSave) Log(EditorText("editor.readonly"));
        })
        .AddTo(UntilDestroyed);
    CombineLatest(scene.Initialized, storage.HasFailedWrites())
        .Subscribe([this](bool isInitialized, bool hasFailedWrites) {
            if (isInitialized && hasFailedWrites) Log(EditorText("editor.unsaved"));
        })
        .AddTo(UntilDestroyed);
}

void BasicEditor::OnDestroyed() {
    // The level or map is destroyed too, so it is too late to write a draft.
    if (_draftSave) _draftSave->Cancel();
}

void BasicEditor::MarkChanged() {
    _model->IsChanged.Set(true);
    _draftSave->Request();
}

// Whether there can be only one such object: a level has one start and one exit, a map one portal.
static bool MustBeUnique(const ConfigurableSceneObject& object) {
    auto* mapObject = dynamic_cast<const MapObject*>(&object);
    return mapObject ? mapObject->Kind() == MapObjectEnum::Portal
                     : dynamic_cast<const GatewayItem*>(&object.Placeable()) != nullptr;
}

void BasicEditor::AddEditedObject(std::vector<BasicObjectData>& objects) const {
    const ObjectRef object = _objectEditor->CurrentObject.Value();
    if (!object) return;
    const BasicObjectData editedData = object->Dump();
    if (_original)
        std::erase_if(objects, [&](const BasicObjectData& other) { return other.Id == editedData.Id; });
    // A second start, exit or portal replaces the first only once it is put down. Until then, the draft has
    // only the first.
    const bool isDuplicate =
        MustBeUnique(*object) && std::ranges::count(objects, editedData.ItemId, &BasicObjectData::ItemId) > 0;
    if (!isDuplicate) objects.push_back(editedData);
}

void BasicEditor::SaveDraftOnChanges(const ObjectRef& object) {
    _changeSubscriptions.Clear();
    _draftSave->Request();
    if (!object) return;
    auto follow = [this](const auto& property) {
        property.Subscribe([this] { _draftSave->Request(); }).AddTo(_changeSubscriptions);
    };
    follow(object->GridPosition);
    follow(object->Transformations);
    for (const auto& parameter : object->Parameters.All()) follow(parameter->StringValue);
}

Promise<bool> BasicEditor::SaveNothing() {
    Promise<bool> done;
    done.Set(true);
    return done;
}

void BasicEditor::SaveDraftNow() { _draftSave->SaveNow(); }

void BasicEditor::DiscardDraft() {
    _draftSave->Cancel();
    // Keep a draft that couldn't be read: it contains older work, which the next start may be able to read.
    if (HasUnsavedWork() && _storage->CanSave(CurrentDraftSlot())) _storage->DeleteAsync(CurrentDraftSlot());
    _model->IsChanged.Set(false);
}

void BasicEditor::Log(const std::string& line) const { _log->Log.Execute(line); }

void BasicEditor::PlaceNewObject(const std::string& itemId) {
    if (IsFull()) return Log(EditorText("editor.full"));
    BasicObjectData data;
    data.Id = Guid::New().ToText();
    data.ItemId = itemId;
    const Vector2Int cell = NearestFreeCell(_objectEditor->GetCell(_cameras->WorldPosition.Value()));
    data.GridPosition = static_cast<Vector2>(cell) + OffsetFromCellCenter(itemId);
    _spawnTask.Run(StartEditing(std::move(data), {}), "placing an object");
}

Vector2Int BasicEditor::NearestFreeCell(Vector2Int cell) const {
    constexpr int SearchRadius = 4;
    Vector2Int nearest = NearestAllowedCell(cell);
    int minDistance = 2 * SearchRadius * SearchRadius + 1;
    for (int y = -SearchRadius; y <= SearchRadius; ++y) {
        for (int x = -SearchRadius; x <= SearchRadius; ++x) {
            const Vector2Int candidate = NearestAllowedCell(cell + Vector2Int(x, y));
            const int distance = x * x + y * y;
            if (distance >= minDistance || !_objectEditor->GetObjectsInCell(candidate).empty()) continue;
            minDistance = distance;
            nearest = candidate;
        }
    }
    return nearest;
}

void BasicEditor::PickUp(const ObjectRef& object) {
    if (!object) {
        _model->State.Set(EditorStateEnum::ObjectsMode);
    } else {
        _spawnTask.Run(StartEditing(object->Dump(), object), "picking up an object");
    }
}

Task<> BasicEditor::StartEditing(BasicObjectData data, ObjectRef original) {
    if (_isSpawning || _objectEditor->CurrentObject.Value()) {
        Log(EditorText("editor.busy"));
        co_return;
    }
    _isSpawning = true;
    ConfigurableSceneObject* copy = nullptr;
    try {
        copy = co_await Spawn(std::move(data));
    } catch (...) {
        _isSpawning = false;
        throw;
    }
    _isSpawning = false;
    if (copy) {
        // Don't remove the original until the copy exists: if copying fails, the original must stay.
        if (original)
            Remove(original);
        else
            SetUpNewObject(*copy);
        _original = original;
        MarkChanged();
        _objectEditor->CurrentObject.Set(*copy);
        // Near the border there may not be room for the whole object. `Move` then shifts it inwards.
        if (!original) Move(copy->Position().Value().XY());
    }
    _model->State.Set(copy ? EditorStateEnum::EditingObject : EditorStateEnum::ObjectsMode);
}

void BasicEditor::PutDown() {
    ObjectRef object = _objectEditor->CurrentObject.Value();
    _objectEditor->CurrentObject.Set({});
    _model->State.Set(EditorStateEnum::ObjectsMode);
    Add(object->Dump());
    object->RemoveFromScene();
}

void BasicEditor::Delete() {
    DiscardEditedObject();
    _model->State.Set(EditorStateEnum::ObjectsMode);
}

void BasicEditor::DiscardEditedObject() {
    _spawnTask.Clear();
    _isSpawning = false;
    ObjectRef object = _objectEditor->CurrentObject.Value();
    _objectEditor->CurrentObject.Set({});
    if (object) object->RemoveFromScene();
}

void BasicEditor::Move(Vector2 worldPoint) const {
    ConfigurableSceneObject& object = *_objectEditor->CurrentObject.Value();
    object.GridPosition.Set(NearestPosition(object, worldPoint));
}

void BasicEditor::AskBefore(std::string question, std::function<void()> action) {
    _askTask.Clear();
    _askTask.Run(RunIfConfirmed(std::move(question), std::move(action)), "asking the player");
}

void BasicEditor::AskIfUnsaved(std::string question, std::function<void()> action) {
    if (_model->IsChanged.Value()) {
        AskBefore(std::move(question), std::move(action));
    } else {
        action();
    }
}

Task<bool> BasicEditor::Ask(std::string question) const {
    return _confirmation->Ask(ConfirmationSettings::OkCancel(std::move(question), false));
}

Task<> BasicEditor::RunIfConfirmed(std::string question, std::function<void()> action) const {
    const bool isSure = co_await Ask(std::move(question));
    if (isSure) action();
}

}  // namespace Quarro
