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
#include "game/editors/placeables/ObjectSelectorModel.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"
#include "game/ui/events/ScreenMessageLogModel.h"

#include <algorithm>

namespace Quarro {

void BasicEditor::Construct(EditorModel& model, ObjectEditorModel& objectEditor,
                            ObjectSelectorModel& selector, CamerasModel& cameras, ScreenMessageLogModel& log,
                            ConfirmationDialogModel& confirmation, Scenes::SceneModel& scene,
                            DraftStorage& storage, Device& device) {
    _model = &model;
    _objectEditor = &objectEditor;
    _cameras = &cameras;
    _log = &log;
    _confirmation = &confirmation;
    _storage = &storage;
    _draftSave.emplace(device, [this] {
        const bool isOpen = _model->State.Value() != EditorStateEnum::Inactive;
        return isOpen && HasUnsavedWork() ? SaveDraft() : NothingToSave();
    });
    objectEditor.CurrentObject.Subscribe([this](const ObjectRef& object) { Watch(object); })
        .AddTo(UntilDestroyed);
    objectEditor.OtherObjects().Added().Subscribe([this] { _draftSave->Request(); }).AddTo(UntilDestroyed);
    objectEditor.OtherObjects().Removed().Subscribe([this] { _draftSave->Request(); }).AddTo(UntilDestroyed);
    selector.ObjectSelected.Subscribe([this](const std::string& id) { PlaceNewObject(id); })
        .AddTo(UntilDestroyed);
    model.PickObjectForEdit.Subscribe([this](const ObjectRef& picked) { PickUp(picked); })
        .AddTo(UntilDestroyed);
    objectEditor.SaveObject.Subscribe([this] { Save(); }).AddTo(UntilDestroyed);
    objectEditor.DeleteObject.Subscribe([this] { Delete(); }).AddTo(UntilDestroyed);
    objectEditor.MoveObject.Subscribe([this](Vector2 world) { Move(world); }).AddTo(UntilDestroyed);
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
static bool IsUnique(const ConfigurableSceneObject& object) {
    auto* onMap = dynamic_cast<const MapObject*>(&object);
    return onMap ? onMap->Kind() == MapObjectEnum::Portal
                 : dynamic_cast<const GatewayItem*>(&object.Placeable()) != nullptr;
}

void BasicEditor::AddEditedObject(std::vector<BasicObjectData>& objects) const {
    const ObjectRef object = _objectEditor->CurrentObject.Value();
    if (!object) return;
    const BasicObjectData edited = object->Dump();
    if (_original)
        std::erase_if(objects, [&](const BasicObjectData& other) { return other.Id == edited.Id; });
    // A second start, exit or portal replaces the first only once it is put down. Until then, the draft has
    // only the first.
    const bool isDuplicate =
        IsUnique(*object) && std::ranges::count(objects, edited.ItemId, &BasicObjectData::ItemId) > 0;
    if (!isDuplicate) objects.push_back(edited);
}

void BasicEditor::Watch(const ObjectRef& edited) {
    _watching.Clear();
    _draftSave->Request();
    if (!edited) return;
    auto follow = [this](const auto& property) {
        property.Subscribe([this] { _draftSave->Request(); }).AddTo(_watching);
    };
    follow(edited->GridPosition);
    follow(edited->Transformations);
    for (const auto& parameter : edited->Parameters.All()) follow(parameter->StringValue);
}

Promise<bool> BasicEditor::NothingToSave() {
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
    data.GridPosition = static_cast<Vector2>(cell) + OffsetOf(itemId);
    _spawning.Run(StartEditing(std::move(data), {}), "placing an object");
}

Vector2Int BasicEditor::NearestFreeCell(Vector2Int cell) const {
    constexpr int Reach = 4;
    Vector2Int nearest = NearestAllowedCell(cell);
    int minDistance = 2 * Reach * Reach + 1;
    for (int y = -Reach; y <= Reach; ++y) {
        for (int x = -Reach; x <= Reach; ++x) {
            const Vector2Int candidate = NearestAllowedCell(cell + Vector2Int(x, y));
            const int distance = x * x + y * y;
            if (distance >= minDistance || !_objectEditor->GetObjectsInCell(candidate).empty()) continue;
            minDistance = distance;
            nearest = candidate;
        }
    }
    return nearest;
}

void BasicEditor::PickUp(const ObjectRef& picked) {
    if (!picked) {
        _model->State.Set(EditorStateEnum::ObjectsMode);
    } else {
        _spawning.Run(StartEditing(picked->Dump(), picked), "picking up an object");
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

void BasicEditor::Save() {
    ObjectRef object = _objectEditor->CurrentObject.Value();
    _objectEditor->CurrentObject.Set({});
    _model->State.Set(EditorStateEnum::ObjectsMode);
    Add(object->Dump());
    object->RemoveFromScene();
}

void BasicEditor::Delete() {
    DiscardObject();
    _model->State.Set(EditorStateEnum::ObjectsMode);
}

void BasicEditor::DiscardObject() {
    _spawning.Clear();
    _isSpawning = false;
    ObjectRef object = _objectEditor->CurrentObject.Value();
    _objectEditor->CurrentObject.Set({});
    if (object) object->RemoveFromScene();
}

void BasicEditor::Move(Vector2 world) const {
    ConfigurableSceneObject& object = *_objectEditor->CurrentObject.Value();
    object.GridPosition.Set(NearestPosition(object, world));
}

void BasicEditor::AskBefore(std::string question, std::function<void()> act) {
    _asking.Clear();
    _asking.Run(RunIfConfirmed(std::move(question), std::move(act)), "asking the player");
}

void BasicEditor::AskIfUnsaved(std::string question, std::function<void()> act) {
    if (_model->IsChanged.Value()) {
        AskBefore(std::move(question), std::move(act));
    } else {
        act();
    }
}

Task<bool> BasicEditor::Ask(std::string question) const {
    return _confirmation->Ask(ConfirmationSettings::OkCancel(std::move(question), false));
}

Task<> BasicEditor::RunIfConfirmed(std::string question, std::function<void()> act) const {
    const bool isSure = co_await Ask(std::move(question));
    if (isSure) act();
}

}  // namespace Quarro
