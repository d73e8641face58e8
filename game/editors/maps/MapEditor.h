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

// Changes the world map of one stage, which lies open as far as it goes.
class MapEditor : public ComponentOf<MapEditor, BasicEditor> {
public:
    void Construct(SceneToMapModel& scene, MapBuilderModel& builder, ObjectSelectorModel& selector,
                   ProgressModel& progress, SceneObjectFactory& factory);

    void OnDestroyed() override;

    // The stage's map that nobody has saved yet.
    static std::string WorkSlot(const StageItem& stage);

protected:
    std::string SlotOfWork() const override { return WorkSlot(*_stage); }
    Promise<bool> KeepWork() override;
    Task<ConfigurableSceneObject*> Spawn(BasicObjectData data) override;
    Vector2 PlaceFor(const ConfigurableSceneObject& object, Vector2 world) const override;
    bool IsFull() const override;
    Vector2Int PlaceForNew(Vector2Int centralCell) const override;
    void SetUpNew(ConfigurableSceneObject& object) const override;
    void Add(const BasicObjectData& data) override;
    void Remove(const Ref<ConfigurableSceneObject>& object) override;

private:
    Task<> Load(Scenes::Model::CrossSceneDataHolder* holder);
    // What the end of the game has interrupted, or the map as it was saved.
    Task<std::shared_ptr<const MapData>> FindWork(std::shared_ptr<const MapData> saved);
    Task<> Save();
    Task<> Leave();
    // A level or ruin can be on the map once: its parameter gets those that are free, and its own.
    void OfferLevels(ConfigurableSceneObject& object) const;
    void OfferRuins(ConfigurableSceneObject& object) const;
    // Tells what would keep players from playing the level.
    Task<> Check(std::string levelId) const;

    SceneToMapModel* _scene = nullptr;
    MapBuilderModel* _builder = nullptr;
    ObjectSelectorModel* _selector = nullptr;
    ProgressModel* _progress = nullptr;
    SceneObjectFactory* _objectFactory = nullptr;

    Scenes::Model::CrossSceneDataHolder* _holder = nullptr;
    std::shared_ptr<ILevelCatalog> _catalog;
    std::shared_ptr<const StageItem> _stage;
    std::vector<LevelMeta> _levels;
    // None if the newest that was to be saved is in the catalog, or on its way there.
    std::shared_ptr<const MapData> _toSave;
    Property<bool> _isSaving;
    // It waits for the saving, and ends before that when the scene does.
    Disposables _leaving;
    Disposables _saving;
    Disposables _checking;
};

}  // namespace Quarro
