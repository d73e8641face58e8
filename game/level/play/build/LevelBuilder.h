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

// Builds levels from their records, and keeps what editors change in them. One for each scene with levels.
class LevelBuilder : public ComponentOf<LevelBuilder> {
public:
    static void Describe(Description<LevelBuilder>& fields);

    void Construct(CWorldTouch& touch, SceneDimensionsModel& dimensions, CamerasModel& cameras,
                   SceneObjectFactory& objectFactory, LevelMaskBuilder& maskBuilder);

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
    CTile& GetTile(Vector2 gridPosition) const { return _tiles.Get(gridPosition); }
    std::shared_ptr<const LevelData> Dump(const DumpSettings& settings);

private:
    Task<> TryLoad(LoadLevelCommand command);
    Task<> Load(LoadLevelCommand command);
    std::shared_ptr<const WorldAudioLayer> AudioOf(const WorldItem& world) const;
    void BeginAudio(const std::shared_ptr<const WorldAudioLayer>& layer) const;
    void BuildSurroundings(bool isTouchUp);
    // After a change by an editor, so that the level looks as it will be played.
    void TouchUp();
    Task<> AddObject(BasicObjectData record);

    LevelBuilderModel _model;
    LevelTiles _tiles{_model};
    LevelObjects _objects{_model, _tiles};
    CamerasModel* _cameras = nullptr;
    SceneDimensionsModel* _dimensions = nullptr;
    std::unique_ptr<IMask> _mask;
    // None if it has its world's.
    std::shared_ptr<const LevelAir> _air;
    Disposables _loading;
    Subscription _touchingUp;
};

}  // namespace Quarro
