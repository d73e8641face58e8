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
class ObjectSelectorModel;
class ScreenMessageLogModel;
class DraftStorage;

namespace Scenes {
class SceneModel;
}

// The common part of the level and map editors: placing new objects, and picking one up, changing it and
// putting it back. The object in hand is a copy; its original has been removed from the level or map.
class BasicEditor : public ComponentOf<BasicEditor> {
public:
    void Construct(EditorModel& model, ObjectEditorModel& objectEditor, ObjectSelectorModel& selector,
                   CamerasModel& cameras, ScreenMessageLogModel& log, ConfirmationDialogModel& confirmation,
                   Scenes::SceneModel& scene, DraftStorage& storage, Device& device);

    void OnDestroyed() override;

protected:
    // Creates an object that isn't part of the level or map yet. If there is no such thing, says so on the
    // screen and returns null.
    virtual Task<ConfigurableSceneObject*> Spawn(BasicObjectData data) = 0;
    // Returns the grid position nearest to `world` that the object may have.
    virtual Vector2 NearestPosition(const ConfigurableSceneObject& object, Vector2 world) const = 0;
    // Whether there are already as many objects as allowed.
    virtual bool IsFull() const { return false; }
    // Returns the nearest cell where a new object may appear.
    virtual Vector2Int NearestCellForNew(Vector2Int centralCell) const { return centralCell; }
    // Adjusts the parameters of a new object before the player can.
    virtual void SetUpNew(ConfigurableSceneObject& /*object*/) const {}
    // Returns the offset from an object's cell to its centre.
    virtual Vector2 OffsetOf(const std::string& /*itemId*/) const { return {}; }
    // Put an object into the level or map, and take one out.
    virtual void Add(const BasicObjectData& data) = 0;
    virtual void Remove(const Ref<ConfigurableSceneObject>& object) = 0;

    // The draft: unsaved work, written to a record of its own shortly after each change. If the game ends,
    // the next start of the editor continues with it. The saved level or map isn't touched.
    virtual std::string CurrentDraftSlot() const { return ""; }
    virtual Promise<bool> SaveDraft() { return NothingToSave(); }
    static Promise<bool> NothingToSave();
    // Call this before saving: `SaveWork` says why.
    void SaveDraftNow();
    // Marks the work as changed, and schedules writing a draft.
    void MarkChanged();
    // Adds the object in hand, which belongs to the work but isn't in the level or map.
    void AddObjectInHand(std::vector<BasicObjectData>& things) const;
    // Whether there are unsaved changes that could be saved.
    bool HasUnsavedWork() const { return _model->IsChanged.Value() && _model->CanSave.Value(); }
    // Call this once the work has been saved, or isn't wanted any more.
    void DiscardDraft();

    // Removes the object in hand: it is being deleted, or its level is being left or replaced.
    void DropObject();
    // Shows a message on the screen.
    void Log(const std::string& line) const;
    // Returns whether the player agrees.
    Task<bool> Ask(std::string question) const;
    // Runs `act` if the player agrees.
    void AskBefore(std::string question, std::function<void()> act);
    // Asks only if `act` would discard unsaved changes.
    void AskIfUnsaved(std::string question, std::function<void()> act);

    EditorModel& Model() const { return *_model; }
    DraftStorage& Storage() const { return *_storage; }
    ScreenMessageLogModel& Screen() const { return *_log; }
    ObjectEditorModel& ObjectEditor() const { return *_objectEditor; }

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    void Place(const std::string& itemId);
    // Schedules writing a draft whenever the object in hand changes.
    void Watch(const ObjectRef& inHand);
    // Avoids occupied cells, where a new object would cover the old one, or even replace it.
    Vector2Int FreeCellNear(Vector2Int cell) const;
    void Edit(const ObjectRef& picked);
    Task<> TakeInHand(BasicObjectData data, ObjectRef original);
    void Save();
    void Delete();
    void Move(Vector2 world) const;
    Task<> RunIfConfirmed(std::string question, std::function<void()> act) const;

    EditorModel* _model = nullptr;
    ObjectEditorModel* _objectEditor = nullptr;
    const CamerasModel* _cameras = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    DraftStorage* _storage = nullptr;
    std::optional<DelayedSave> _draftSave;
    // The original of the object in hand. It still exists until the end of the frame.
    ObjectRef _original;
    // Only one object is picked up at a time, and only one question asked.
    bool _isPickingUp = false;
    Disposables _pickingUp;
    Disposables _watching;
    Disposables _asking;
};

}  // namespace Quarro
