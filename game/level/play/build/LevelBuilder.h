#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Rigidbody.h"
#include "game/app/pool/PoolGroupManager.h"
#include "game/audio/AudioDirector.h"
#include "game/level/grid/IMask.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/level/ground/Ground.h"
#include "game/level/play/build/SceneObjectFactory.h"
#include "game/level/play/build/Scenery.h"
#include "game/level/play/build/TileOverrides.h"

namespace Quarro {

class CamerasModel;
class CWorldTouch;
class LevelMaskBuilder;
class SceneDimensionsModel;
class Tile;

// Builds levels from their records, and keeps what editors change in them. One for each scene with levels.
class LevelBuilder : public ComponentOf<LevelBuilder> {
public:
    static void Describe(Description<LevelBuilder>& fields);

    void Construct(Container& container, CWorldTouch& touch, SceneDimensionsModel& dimensions,
                   CamerasModel& cameras, SceneObjectFactory& objectFactory, LevelMaskBuilder& maskBuilder);

    void OnDestroyed() override;

    LevelBuilderModel& GetModel() { return _model; }
    // In cells; nothing before the first level.
    Vector2Int Size() const { return LastData.Value() ? LastData.Value()->Size() : Vector2Int(); }

    // Holds the pool of tiles.
    std::shared_ptr<PoolGroupSettings> Pool;
    // Its body carries all tiles.
    Ref<Rigidbody> TilesRoot;
    Ref<SceneObject> ObjectsRoot;
    Ref<SceneObject> FrameRoot;
    Quarro::Scenery Scenery;
    // Optional: what is always heard.
    Ref<AudioDirector> Audio;

    // The level that is being built or stands.
    Property<std::shared_ptr<const LevelData>> LastData;

    // The tile of a cell, whoever supplies it; one of the border outside the level.
    CTile& GetTile(Vector2 gridPosition) const { return GetTile(gridPosition, nullptr); }
    std::shared_ptr<const LevelData> Dump(const DumpSettings& settings);

private:
    using ObjectRef = Ref<ConfigurableSceneObject>;

    // For whoever asks for the cells of his own tiles, it is the level's: it makes room for him.
    CTile& GetTile(Vector2 gridPosition, const ConfigurableSceneObject* whoAsks) const;
    Task<> TryLoad(LoadLevelCommand command);
    Task<> Load(LoadLevelCommand command);
    std::shared_ptr<const WorldAudioLayer> AudioOf(const WorldItem& world) const;
    void BeginAudio(const std::shared_ptr<const WorldAudioLayer>& layer) const;
    void Cleanup();
    void BuildTiles(const LevelData& level);
    void BuildFrame();
    TakenPlaces FindThings() const;
    void BuildGround(const TakenPlaces& things);
    void BuildSurroundings(const TakenPlaces& things, bool isTouchUp);
    void FreeNeighbours();
    // After a change by an editor, so that the level looks as it will be played.
    void TouchUp();
    Held<CTile> AddTile(SceneObject& root, Vector2Int cell, const TileData& data);
    void SetUpTile(CTile& tile, Vector2Int cell, const TileData& data);
    CTile& TopTile(Vector2Int cell) const;
    bool IsInside(Vector2Int cell) const;
    std::size_t IndexOf(Vector2Int cell) const;
    std::size_t MosaicOf(Vector2Int cell) const;
    void SetState(Vector2Int cell, const TileState& state);

    Task<int> SpawnObjects(const std::vector<BasicObjectData>& records, const Quarro::DropState* dropState);
    Task<SceneObjectFactory::Spawned> Spawn(BasicObjectData record, const Quarro::DropState* dropState);
    Task<> AddObject(BasicObjectData record);
    void PreBind(ConfigurableSceneObject& object);
    void RemoveDuplicates(const ConfigurableSceneObject& object);
    void ReleaseOverrides(const ObjectRef& owner);
    void RemoveDuplicate(ConfigurableSceneObject& object, const char* why);
    void Bind(ConfigurableSceneObject& object);

    LevelBuilderModel _model;
    Container* _container = nullptr;
    CamerasModel* _cameras = nullptr;
    SceneDimensionsModel* _dimensions = nullptr;
    SceneObjectFactory* _objectFactory = nullptr;
    std::unique_ptr<IMask> _mask;
    Quarro::Pool<Tile> _tilePool;

    // Row by row from below, and those of the ring around the level.
    std::vector<Held<CTile>> _tiles;
    std::vector<Held<CTile>> _frame;
    // Of the cells with their ring, in the same order.
    std::vector<Ref<Mosaic>> _mosaics;
    TileOverrides _overrides;
    Ground _ground{_model.Ground};
    // None if it has its world's.
    std::shared_ptr<const LevelAir> _air;
    Disposables _tileStates;
    Disposables _loading;
    Subscription _touchingUp;
    // What the present batch has brought, to be bound when all of it is there.
    std::vector<ObjectRef> _spawned;
    // What can't be made here. It stays in the level's record.
    std::vector<BasicObjectData> _unmade;
};

}  // namespace Quarro
