#pragma once

#include "game/level/play/build/LevelTiles.h"
#include "game/level/play/build/SceneObjectFactory.h"

namespace Quarro {

// Makes everything that is placed in a level, and keeps track of it while it exists.
class LevelObjects {
public:
    // Both must outlive this.
    LevelObjects(LevelBuilderModel& model, LevelTiles& tiles) : _model(model), _tiles(tiles) {}
    void Construct(SceneObjectFactory& factory, Ref<SceneObject> root);

    // Makes a level's own objects. They are linked to each other once all of them are there.
    Task<> Spawn(std::shared_ptr<const LevelData> level, const std::vector<BasicObjectData>& records,
                 const DropState* dropState);
    // Makes one more. Returns false if it can't be made.
    Task<bool> Add(std::shared_ptr<const LevelData> level, BasicObjectData record);
    void Clear();

    // Lets each object free the cells that it needs open.
    void FreeNeighbours() const;
    TakenPlaces Places() const;
    // Returns all records, moved by `offset` cells, including those of objects that can't be made here.
    std::vector<BasicObjectData> Dump(Vector2Int offset) const;

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    Task<SceneObjectFactory::Spawned> Make(std::shared_ptr<const LevelData> level, BasicObjectData record,
                                           const DropState* dropState);
    void PreBind(ConfigurableSceneObject& object);
    void RemoveDuplicates(const ConfigurableSceneObject& object);
    void RemoveDuplicate(ConfigurableSceneObject& object, const char* why);
    void Bind(ConfigurableSceneObject& object);

    LevelBuilderModel& _model;
    LevelTiles& _tiles;
    SceneObjectFactory* _factory = nullptr;
    Ref<SceneObject> _root;
    // The objects of the current batch, to be bound once the whole batch is there.
    std::vector<ObjectRef> _spawned;
    // Objects that can't be made here. They stay in the level's record.
    std::vector<BasicObjectData> _unmade;
    Disposables _endSubscriptions;
};

}  // namespace Quarro
