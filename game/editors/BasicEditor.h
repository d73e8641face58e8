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
class WorkStorage;

namespace Scenes {
class SceneModel;
}

// What the editors of levels and of maps do alike: they place new objects, take one in hand, change it, and
// put it back. The object in hand is a copy outside the level or map, which has its original no longer.
class BasicEditor : public ComponentOf<BasicEditor> {
public:
    void Construct(EditorModel& model, ObjectEditorModel& objectEditor, ObjectSelectorModel& selector,
                   CamerasModel& cameras, ScreenMessageLogModel& log, ConfirmationDialogModel& confirmation,
                   Scenes::SceneModel& scene, WorkStorage& storage, Device& device);

    void OnDestroyed() override;

protected:
    // Makes an object that belongs to nothing yet. Null if there is no such thing; `Log` says why.
    virtual Task<ConfigurableSceneObject*> Spawn(BasicObjectData data) = 0;
    // The nearest place in the grid where it may stand.
    virtual Vector2 PlaceFor(const ConfigurableSceneObject& object, Vector2 world) const = 0;
    // As many things as there can be.
    virtual bool IsFull() const { return false; }
    // Where new ones appear, given the cell in the middle of the screen.
    virtual Vector2Int PlaceForNew(Vector2Int centralCell) const { return centralCell; }
    // A new one is made, and nobody has set anything on it yet.
    virtual void SetUpNew(ConfigurableSceneObject& /*object*/) const {}
    // Where the middle of a thing lies, seen from its cell.
    virtual Vector2 OffsetOf(const std::string& /*itemId*/) const { return {}; }
    // Into the level or map, and out of it.
    virtual void Add(const BasicObjectData& data) = 0;
    virtual void Remove(const Ref<ConfigurableSceneObject>& object) = 0;

    // Work that isn't saved is kept in a record of its own, a little after each change: if the game ends, the
    // next start of the editor goes on with it. What was saved stays as it is.
    virtual std::string SlotOfWork() const { return ""; }
    virtual Promise<bool> KeepWork() { return NothingToKeep(); }
    static Promise<bool> NothingToKeep();
    // Before a save, see `SaveWork`.
    void KeepNow();
    // It is another one than a moment ago.
    void ChangeWork();
    // What is in hand belongs to it, and to no level or map.
    void AddWhatIsInHand(std::vector<BasicObjectData>& things) const;
    // It could be saved, and isn't.
    bool HasWork() const { return _model->IsChanged.Value() && _model->CanSave.Value(); }
    // It is saved now, or not wanted.
    void EndWork();

    // The level or map is another one now. What was in hand belonged to the old one.
    void DropObject();
    // For whoever builds levels, on the screen.
    void Log(const std::string& line) const;
    // Whether the player says so.
    Task<bool> Ask(std::string question) const;
    // Does it if he does.
    void AskBefore(std::string question, std::function<void()> act);
    // Asks only if it throws away what is in no file yet.
    void UnlessWorkIsLost(std::string question, std::function<void()> act);

    EditorModel& Model() const { return *_model; }
    WorkStorage& Storage() const { return *_storage; }
    ScreenMessageLogModel& Screen() const { return *_log; }
    ObjectEditorModel& ObjectEditor() const { return *_objectEditor; }

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    void Place(const std::string& itemId);
    // Whatever is changed on it changes the work.
    void Watch(const ObjectRef& inHand);
    // What stands there already would be covered, or even replaced.
    Vector2Int FreePlaceAround(Vector2Int cell) const;
    void Edit(const ObjectRef& picked);
    Task<> TakeInHand(BasicObjectData data, ObjectRef original);
    void Save();
    void Delete();
    void Move(Vector2 world) const;
    Task<> DoIfSure(std::string question, std::function<void()> act) const;

    EditorModel* _model = nullptr;
    ObjectEditorModel* _objectEditor = nullptr;
    const CamerasModel* _cameras = nullptr;
    ScreenMessageLogModel* _log = nullptr;
    ConfirmationDialogModel* _confirmation = nullptr;
    WorkStorage* _storage = nullptr;
    std::optional<DelayedSave> _keeping;
    // The original of what was taken in hand: it has a frame left to live.
    ObjectRef _leaving;
    // One object comes at a time, and one question.
    bool _isTaking = false;
    Disposables _taking;
    Disposables _watching;
    Disposables _asking;
};

}  // namespace Quarro
