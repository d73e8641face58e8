#pragma once

#include "game/content/records/LevelData.h"
#include "game/editors/BasicEditor.h"

#include <set>

namespace Quarro {

class LevelBuilderModel;
class LevelEditorModel;
class SceneObjectFactory;
class SceneToLevelModel;
class Vibration;
struct LevelGrowth;

// Edits one level: paints its cells, places objects, resizes the level and starts test runs.
class LevelEditor : public ComponentOf<LevelEditor, BasicEditor> {
public:
    void Construct(LevelEditorModel& model, LevelBuilderModel& builder, SceneToLevelModel& sceneToLevel,
                   PlaceableSelectorModel& selector, SceneObjectFactory& factory, Vibration& vibration);

    void OnDestroyed() override;

    // The name under which the draft is stored.
    static constexpr const char* DraftSlot = "unsaved_level";

protected:
    std::string CurrentDraftSlot() const override { return DraftSlot; }
    Promise<bool> SaveDraft() override;
    Task<ConfigurableSceneObject*> Spawn(BasicObjectData data) override;
    Vector2 NearestPosition(const ConfigurableSceneObject& object, Vector2 worldPoint) const override;
    bool IsFull() const override;
    Vector2Int NearestAllowedCell(Vector2Int cell) const override;
    Vector2 OffsetFromCellCenter(const std::string& itemId) const override;
    void Add(const BasicObjectData& data) override;
    void Remove(const Ref<ConfigurableSceneObject>& object) override;

private:
    using LevelPointer = std::shared_ptr<const LevelData>;

    // Creates a new level. All its cells are empty, each with a random `TileData::Visual`.
    static LevelPointer GenerateNewRandomGround(const LevelMeta& meta);
    void Open(const LevelPointer& level);
    Task<> Load(LevelPointer level);
    void ExitAfterFailure();
    void Paint(Vector2Int cell);
    Task<> ResizeLevel(LevelGrowth growth);
    Task<> PlayTest();
    Task<> SaveLevel();
    Promise<bool> WriteDraft(LevelData draft) const;
    Vector2Int Size() const;
    // Saved levels don't include the ground that doors and similar objects have replaced. This restores it in
    // each cell whose left and right neighbours have the same ground.
    void RestoreGuessedGround();

    LevelEditorModel* _levelEditorModel = nullptr;
    LevelBuilderModel* _builder = nullptr;
    SceneToLevelModel* _sceneToLevel = nullptr;
    PlaceableSelectorModel* _selector = nullptr;
    SceneObjectFactory* _factory = nullptr;
    Vibration* _vibration = nullptr;

    std::set<std::shared_ptr<const WorldItem>> _worlds;
    // The level while it is being built, and null once it is complete.
    LevelPointer _levelBeingBuilt;
    // Opening another level cancels this task.
    Disposables _loadTask;
    // The tasks that test, save and resize the level.
    Disposables _tasks;
};

}  // namespace Quarro
