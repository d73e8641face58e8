#pragma once

#include "engine/graphics/SpriteRenderer.h"
#include "game/audio/AudioDirector.h"
#include "game/level/grid/IMask.h"
#include "game/level/play/build/LevelObjects.h"
#include "game/level/play/build/Scenery.h"

namespace Quarro {

class CamerasModel;
class CWorldTouch;
class LevelMaskBuilder;
class SceneDimensionsModel;

// Builds levels from their records, and applies what editors change. One for each scene with levels.
class LevelBuilder : public ComponentOf<LevelBuilder> {
public:
    static void Describe(Description<LevelBuilder>& fields);

    void Construct(CWorldTouch& touch, SceneDimensionsModel& dimensions, CamerasModel& cameras,
                   SceneObjectFactory& objectFactory, LevelMaskBuilder& maskBuilder);

    void OnDestroyed() override;

    LevelBuilderModel& GetModel() { return _model; }
    // In cells. 0 before the first level.
    Vector2Int Size() const { return LastData.Value() ? LastData.Value()->Size() : Vector2Int(); }

    // Holds the pool of tiles.
    std::shared_ptr<PoolGroupSettings> Pool;
    // The body that carries all tiles.
    Ref<Rigidbody> TilesRoot;
    Ref<SceneObject> ObjectsRoot;
    Ref<SceneObject> FrameRoot;
    Quarro::Scenery Scenery;
    // Plays the music and the ambient sounds. Optional.
    Ref<AudioDirector> Audio;

    // The level that is built or being built.
    Property<std::shared_ptr<const LevelData>> LastData;

    // Returns a cell's tile, whether it is the level's or an object's; outside the level, the border's.
    CTile& GetTile(Vector2 gridPosition) const { return _tiles.Get(gridPosition); }
    std::shared_ptr<const LevelData> Dump(const DumpSettings& settings);

private:
    Task<> TryLoad(LoadLevelCommand command);
    Task<> Load(LoadLevelCommand command);
    std::shared_ptr<const WorldAudioLayer> AudioOf(const WorldItem& world) const;
    void BeginAudio(const std::shared_ptr<const WorldAudioLayer>& layer) const;
    void BuildSurroundings(bool isTouchUp);
    // Call this after an editor's change, so that the level looks as it will when played.
    void TouchUp();
    Task<> AddObject(BasicObjectData record);

    LevelBuilderModel _model;
    LevelTiles _tiles{_model};
    LevelObjects _objects{_model, _tiles};
    CamerasModel* _cameras = nullptr;
    SceneDimensionsModel* _dimensions = nullptr;
    std::unique_ptr<IMask> _mask;
    // Null if the level has its world's atmosphere.
    std::shared_ptr<const LevelAir> _air;
    Disposables _loading;
    Subscription _touchingUp;
};

}  // namespace Quarro
