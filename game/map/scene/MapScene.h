#pragma once

#include "engine/data/AssetField.h"
#include "game/app/scenes/BaseScene.h"

namespace Engine {
class Template;
}

namespace Quarro {
class CamerasDragModel;
class MapNavigationModel;
class SceneToMapModel;
class ProgressModel;
class ScreenMessageLogModel;
class StageItem;
class StageSelectionModel;
struct LevelMeta;
enum class MapNavigationTypeEnum : int;
}  // namespace Quarro

namespace Quarro::Scenes {

// Controls the world map's scene: leads to its levels, to other stages and to the home screen.
class MapScene : public ComponentOf<MapScene, BaseScene> {
public:
    static void Describe(Description<MapScene>& fields);

    // The HUD for maps that the player drags. Optional.
    std::shared_ptr<const Template> DefaultHud;
    // The HUD for maps where the player steps from level to level. Optional.
    std::shared_ptr<const Template> StandaloneHud;

    GameSceneEnum SceneType() const override { return GameSceneEnum::MapScene; }

    // The pointers can only be null in scenes without a map, such as those of tests.
    void Construct(SceneToMapModel* map, Model::CrossSceneDataHolder& dataHolder, IVideoManager& videos,
                   StageSelectionModel* stages, MapNavigationModel* navigation, CamerasDragModel* dragging,
                   ScreenMessageLogModel* messages, ProgressModel& progress, ICutsceneManager& cutscenes);
    void OnStarted() override;

private:
    using StagePointer = std::shared_ptr<const StageItem>;

    void BindHudAndDragging(MapNavigationModel& navigation, CamerasDragModel& dragging);
    Task<> Begin();
    // Plays a cutscene that the player has missed after winning its level. Returns false if there is none:
    // only then does the map open.
    Task<bool> TryPlayMissedCutscene();
    // Returns to the home screen, as there is no map to show.
    void ReturnHome();
    // Emits `SceneToMapModel::Initialized` a second after the scene has loaded.
    Task<> EmitInitializedAfterDelay();
    Task<> LoadLevelAndPlay(LevelMeta level);
    // Plays the film at the stage's end, then goes on to the next stage if there is one.
    Task<> ProcessMapCompletion();
    Task<> GoToStage(StagePointer stage);

    SceneToMapModel* _map = nullptr;
    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    IVideoManager* _videos = nullptr;
    ScreenMessageLogModel* _messages = nullptr;
    ProgressModel* _progress = nullptr;
    ICutsceneManager* _cutscenes = nullptr;
    Ref<SceneObject> _hud;
    Subscription _draggableSubscription;
};

}  // namespace Quarro::Scenes
