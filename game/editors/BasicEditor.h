#pragma once

#include "engine/flow/Task.h"
#include "engine/scene/ComponentType.h"
#include "game/app/storage/DelayedSave.h"
#include "game/editors/EditorModel.h"
#include "game/editors/objects/ObjectEditorModel.h"

#include <functional>
#include <optional>

namespace Engine {
class Device;
}

namespace Quarro {

class CamerasModel;
class ConfirmationDialogModel;
class PlaceableSelectorModel;
class ScreenMessageLogModel;
class DraftStorage;

namespace Scenes {
class SceneModel;
}

// Base of the level and map editors. Places new objects, and picks up existing ones to edit, move or delete
// them. The object being edited isn't part of the level or map: picking up an object removes the original and
// creates a copy to edit, and putting the copy down adds it to the level or map.
class BasicEditor : public ComponentOf<BasicEditor> {
public:
    void Construct(EditorModel& model, ObjectEditorModel& objectEditor, PlaceableSelectorModel& selector,
                   CamerasModel& cameras, ScreenMessageLogModel& log, ConfirmationDialogModel& confirmation,
                   Scenes::SceneModel& scene, DraftStorage& storage, Device& device);

    void OnDestroyed() override;

protected:
    // Creates the object to edit, without adding it to the level or map. On failure, tells the player and
    // returns null.
    virtual Task<ConfigurableSceneObject*> Spawn(BasicObjectData data) = 0;
    // Returns where the object may be placed: the allowed grid position that is nearest to `worldPoint`.
    virtual Vector2 NearestPosition(const ConfigurableSceneObject& object, Vector2 worldPoint) const = 0;
    // Whether the level or map already has as many objects as allowed.
    virtual bool IsFull() const { return false; }
    // Returns the cell inside the level or map that is nearest to `cell`, occupied or not.
    virtual Vector2Int NearestAllowedCell(Vector2Int cell) const { return cell; }
    // Sets the parameters that a new object starts with, if they differ from the defaults.
    virtual void SetUpNewObject(ConfigurableSceneObject& /*object*/) const {}
    // Returns the offset from the centre of an object's cell to the centre of the object, in cells.
    virtual Vector2 OffsetFromCellCenter(const std::string& /*itemId*/) const { return {}; }
    // Adds an object to the level or map.
    virtual void Add(const BasicObjectData& data) = 0;
    // Removes an object from the level or map.
    virtual void Remove(const Ref<ConfigurableSceneObject>& object) = 0;

    // Returns the name under which the draft is stored. The draft is the unsaved work, written shortly after
    // each change. If the game ends, the next start of the editor continues with the draft. The saved level
    // or map isn't touched.
    virtual std::string CurrentDraftSlot() const { return ""; }
    // Writes the draft. The promise says whether it is on disk.
    virtual Promise<bool> SaveDraft() { return SaveNothing(); }
    // Returns a promise that is already true, for a `SaveDraft` with nothing to write.
    static Promise<bool> SaveNothing();
    // Writes pending changes to the draft at once. Call this before `SaveWork`: if the game ends before the
    // draft is deleted, the next start opens the draft instead of the saved work. So the draft mustn't be
    // older.
    void SaveDraftNow();
    // Marks the work as changed, and schedules writing a draft.
    void MarkChanged();
    // Adds the object being edited to the objects for a draft, since it isn't in the level or map.
    void AddEditedObject(std::vector<BasicObjectData>& objects) const;
    // Whether there are unsaved changes, and the catalog can be written to.
    bool HasUnsavedWork() const { return _model->IsChanged.Value() && _model->CanSave.Value(); }
    // Marks the work as unchanged and deletes its draft. Call this once the work has been saved, or is no
    // longer wanted.
    void DiscardDraft();

    // Removes the object being edited without adding it to the level or map. For deleting it, and for leaving
    // or replacing the level.
    void DiscardEditedObject();
    // Shows a message on the screen.
    void Log(const std::string& line) const;
    // Returns whether the player agrees.
    Task<bool> Ask(std::string question) const;
    // Runs `action` if the player agrees.
    void AskBefore(std::string question, std::function<void()> action);
    // Runs `action`. If there are unsaved changes, which `action` would discard, asks the player first.
    void AskIfUnsaved(std::string question, std::function<void()> action);

    EditorModel& Model() const { return *_model; }
    DraftStorage& Storage() const { return *_storage; }
    ScreenMessageLogModel& Screen() const { return *_log; }
    ObjectEditorModel& ObjectEditor() const { return *_objectEditor; }

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    void PlaceNewObject(const std::string& itemId);
    // Requests a new draft, and does so again whenever `object` changes.
    void SaveDraftOnChanges(const ObjectRef& object);
    // Returns the cell for a new object: the unoccupied one nearest to `cell`, if there is any within a few
    // cells. In an occupied cell, the new object would cover the old one, or even replace it.
    Vector2Int NearestFreeCell(Vector2Int cell) const;
    void PickUp(const ObjectRef& object);
    Task<> StartEditing(BasicObjectData data, ObjectRef original);
    void PutDown();
    void Delete();
    void Move(Vector2 worldPoint) const;
    Task<> RunIfConfirmed(std::string question, std::function<void()> action) const;

    EditorModel* _model = nullptr;
    ObjectEditorModel* _objectEditor = nullptr;
    const CamerasModel* _cameras = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    DraftStorage* _storage = nullptr;
    std::optional<DelayedSave> _draftSave;
    // The original of the object being edited; null for a new object. `Remove` destroys the original a moment
    // later. Until then, the level or map still lists it, so `AddEditedObject` takes it out of the draft.
    ObjectRef _original;
    // Whether the object to edit is still being created. Meanwhile, no other can be picked up.
    bool _isSpawning = false;
    Disposables _spawnTask;
    Disposables _changeSubscriptions;
    Disposables _askTask;
};

}  // namespace Quarro
