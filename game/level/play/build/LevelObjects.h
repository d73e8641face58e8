#pragma once

#include "game/level/play/build/LevelTiles.h"
#include "game/level/play/build/SceneObjectFactory.h"

namespace Quarro {

// Makes everything that is placed in a level, and knows it as long as it lives.
class LevelObjects {
public:
    // Both must live longer.
    LevelObjects(LevelBuilderModel& model, LevelTiles& tiles) : _model(model), _tiles(tiles) {}
    void Construct(SceneObjectFactory& factory, Ref<SceneObject> root);

    // A level's own. They get to know each other when all of them are there.
    Task<> Spawn(std::shared_ptr<const LevelData> level, const std::vector<BasicObjectData>& records,
                 const DropState* dropState);
    // One more; false if it can't be made.
    Task<bool> Add(std::shared_ptr<const LevelData> level, BasicObjectData record);
    void Clear();

    // Each frees the cells that it needs open.
    void FreeNeighbours() const;
    TakenPlaces Places() const;
    // Their records, moved by so many cells; also of what can't be made here.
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
    // What the present batch has brought, to be bound when all of it is there.
    std::vector<ObjectRef> _spawned;
    // What can't be made here. It stays in the level's record.
    std::vector<BasicObjectData> _unmade;
    Disposables _ends;
};

}  // namespace Quarro
