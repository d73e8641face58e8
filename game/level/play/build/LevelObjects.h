#pragma once

#include "game/level/play/build/LevelTiles.h"
#include "game/level/play/build/SceneObjectFactory.h"

namespace Quarro {

// Creates the objects of a level, and keeps track of them while they exist.
class LevelObjects {
public:
    // `model` and `tiles` must outlive this.
    LevelObjects(LevelBuilderModel& model, LevelTiles& tiles) : _model(model), _tiles(tiles) {}
    void Construct(SceneObjectFactory& factory, Ref<SceneObject> root);

    // Creates an object from each record. Once all exist, gives each access to the tiles around it.
    Task<> Spawn(std::shared_ptr<const LevelData> level, const std::vector<BasicObjectData>& records,
                 const DropState* dropState);
    // Creates one more object. Returns false if that fails.
    Task<bool> Add(std::shared_ptr<const LevelData> level, BasicObjectData record);
    void Clear();

    // Lets each object empty the cells that it needs open.
    void ClearCellsForObjects() const;
    Quarro::PlacesToKeepClear PlacesToKeepClear() const;
    // Returns the records of all objects, moved by `offset` cells. Includes objects that couldn't be created.
    std::vector<BasicObjectData> Dump(Vector2Int offset) const;

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    Task<SceneObjectFactory::Spawned> TryCreate(std::shared_ptr<const LevelData> level,
                                                BasicObjectData record, const DropState* dropState);
    void RemoveDuplicatesAndClaimCells(ConfigurableSceneObject& object);
    void RemoveDuplicatesOf(const ConfigurableSceneObject& object);
    void RemoveDuplicate(ConfigurableSceneObject& object, const char* reason);
    void Bind(ConfigurableSceneObject& object);

    LevelBuilderModel& _model;
    LevelTiles& _tiles;
    SceneObjectFactory* _factory = nullptr;
    Ref<SceneObject> _root;
    // Objects that `Spawn` has created, but not yet passed to `Bind`. That happens once all of them exist.
    std::vector<ObjectRef> _unboundObjects;
    // The records of objects that couldn't be created, kept so that saving the level doesn't lose them.
    std::vector<BasicObjectData> _failedRecords;
    Disposables _destroySubscriptions;
};

}  // namespace Quarro
