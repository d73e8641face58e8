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

// Builds levels from their `LevelData`, and applies the changes that editors make. One per scene with a
// level.
class LevelBuilder : public ComponentOf<LevelBuilder> {
public:
    static void Describe(Description<LevelBuilder>& fields);

    void Construct(CWorldTouch& touch, SceneDimensionsModel& dimensions, CamerasModel& cameras,
                   SceneObjectFactory& objectFactory, LevelMaskBuilder& maskBuilder);

    void OnDestroyed() override;

    LevelBuilderModel& GetModel() { return _model; }
    // In cells. 0 before the first level.
    Vector2Int Size() const { return LastData.Value() ? LastData.Value()->Size() : Vector2Int(); }

    // The object pools, which must include one for `Tile`s.
    std::shared_ptr<PoolGroupSettings> Pool;
    // The body to which the colliders of all tiles belong.
    Ref<Rigidbody> TilesRoot;
    Ref<SceneObject> ObjectsRoot;
    // The parent of the border cells around the level, and of the ground beyond them.
    Ref<SceneObject> FrameRoot;
    Quarro::Scenery Scenery;
    // Plays the music and the ambient sounds. Optional.
    Ref<AudioDirector> Audio;

    // The current level, even while it is still being built. Null before the first level.
    Property<std::shared_ptr<const LevelData>> LastData;

    // Returns the tile in a cell, which may be one that an object supplies. Outside the level, returns
    // `CTile::Border()`.
    CTile& GetTile(Vector2 gridPosition) const { return _tiles.Get(gridPosition); }
    std::shared_ptr<const LevelData> Dump(const DumpSettings& settings);

private:
    Task<> TryLoad(LoadLevelCommand command);
    Task<> Load(LoadLevelCommand command);
    std::shared_ptr<const WorldAudioLayer> ChooseAudio(const WorldItem& world) const;
    void BeginAudio(const std::shared_ptr<const WorldAudioLayer>& layer) const;
    void BuildSurroundings(bool isAfterEdit);
    // Call this after an editor's change, so that the level looks as it will when played.
    void RedrawAfterEdit();
    Task<> AddObject(BasicObjectData record);

    LevelBuilderModel _model;
    LevelTiles _tiles{_model};
    LevelObjects _objects{_model, _tiles};
    CamerasModel* _cameras = nullptr;
    SceneDimensionsModel* _dimensions = nullptr;
    std::unique_ptr<IMask> _mask;
    // The level's own mood. Null if it looks like the rest of its world.
    std::shared_ptr<const LevelMood> _mood;
    Disposables _buildTasks;
    Subscription _surroundingsTimer;
};

}  // namespace Quarro
