#pragma once

#include "game/content/records/LevelMeta.h"
#include "game/editors/BasicEditor.h"

#include <vector>

namespace Quarro {

class ILevelCatalog;
class MapBuilderModel;
class MapData;
class ProgressModel;
class SceneObjectFactory;
class SceneToMapModel;
class StageItem;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Edits the world map of one stage, with all of it unlocked.
class MapEditor : public ComponentOf<MapEditor, BasicEditor> {
public:
    void Construct(SceneToMapModel& scene, MapBuilderModel& builder, PlaceableSelectorModel& selector,
                   ProgressModel& progress, SceneObjectFactory& factory);

    void OnDestroyed() override;

    // Returns the name under which the draft of the stage's map is stored.
    static std::string DraftSlot(const StageItem& stage);

protected:
    std::string CurrentDraftSlot() const override { return DraftSlot(*_stage); }
    Promise<bool> SaveDraft() override;
    Task<ConfigurableSceneObject*> Spawn(BasicObjectData data) override;
    Vector2 NearestPosition(const ConfigurableSceneObject& object, Vector2 worldPoint) const override;
    bool IsFull() const override;
    Vector2Int NearestAllowedCell(Vector2Int cell) const override;
    void SetUpNewObject(ConfigurableSceneObject& object) const override;
    void Add(const BasicObjectData& data) override;
    void Remove(const Ref<ConfigurableSceneObject>& object) override;

private:
    Task<> Load(Scenes::Model::CrossSceneDataHolder* holder);
    // Returns the draft that was left when the game last ended, or else the saved map.
    Task<std::shared_ptr<const MapData>> LoadDraftOrSaved(std::shared_ptr<const MapData> savedMap);
    Task<> Save();
    Task<> Leave();
    // Set which levels or ruins the player can choose for the object: those that aren't on the map yet, and
    // the one that the object already has.
    void OfferLevels(ConfigurableSceneObject& object) const;
    void OfferRuins(ConfigurableSceneObject& object) const;
    // Tells the player if the level is missing, or has no start or exit.
    Task<> WarnIfUnplayable(std::string levelId) const;

    SceneToMapModel* _scene = nullptr;
    MapBuilderModel* _builder = nullptr;
    PlaceableSelectorModel* _selector = nullptr;
    ProgressModel* _progress = nullptr;
    SceneObjectFactory* _objectFactory = nullptr;

    Scenes::Model::CrossSceneDataHolder* _holder = nullptr;
    std::shared_ptr<ILevelCatalog> _catalog;
    std::shared_ptr<const StageItem> _stage;
    std::vector<LevelMeta> _levels;
    // The map waiting to be saved; null if the latest one is already saved or being saved.
    std::shared_ptr<const MapData> _mapToSave;
    Property<bool> _isSaving;
    // `_leaveTask` waits for `_saveTasks`, and would resume if they were cancelled first. So declare it
    // before them: a destroyed component cancels its tasks in the order of declaration (see `RunningFields`).
    Disposables _leaveTask;
    Disposables _saveTasks;
    Disposables _checkTasks;
};

}  // namespace Quarro
