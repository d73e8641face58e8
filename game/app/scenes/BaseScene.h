#pragma once

#include "engine/scene/ComponentType.h"
#include "game/app/AppModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"

#include <optional>

namespace Quarro {
class ICatalogProvider;
class ICutsceneManager;
class ITutorialFlow;
class IVideoManager;
class UIManagerModel;
}  // namespace Quarro

namespace Quarro::Scenes {

// Base of every scene's controller. Makes the scene's model the `AppModel::CurrentScene`, and sets its
// `UiLoaded` once the windows are loaded. The subclass must set the model's `SceneLoaded`.
//
// If `CrossSceneDataHolder` has no catalog or stage yet, sets the production catalog and the first stage.
//
// `UntilDestroyed` is cleared as soon as the scene is left, behind the closed shutter.
class BaseScene : public ComponentOf<BaseScene> {
public:
    virtual GameSceneEnum SceneType() const = 0;

    void Construct(AppModel& appModel, UIManagerModel& uiManager, ITutorialFlow& tutorial,
                   ICutsceneManager& cutscenes, IVideoManager& video, ICatalogProvider& catalogProvider,
                   Model::CrossSceneDataHolder& dataHolder);

    SceneModel& GetModel();

protected:
    // Call this when the game has loaded, or a video or cutscene has ended. Requests the next scene: a video,
    // cutscene or tutorial level if one is due, otherwise the current stage's map. A stage without a map
    // leads to the home screen.
    //
    // With an `overrideScene`, the tutorial is skipped and that scene opens instead of the map. Even then, a
    // stage without a map leads to the home screen.
    Task<> LoadInitialGameScene(Model::CrossSceneDataHolder& dataHolder,
                                std::shared_ptr<ILevelCatalog> productionCatalog,
                                std::optional<GameSceneEnum> overrideScene = {});

private:
    // Created on first use: objects that the scene's container creates may need it before `Construct`.
    Held<SceneModel> _sceneModel;
    ITutorialFlow* _tutorial = nullptr;
    ICutsceneManager* _cutscenes = nullptr;
    IVideoManager* _video = nullptr;
};

}  // namespace Quarro::Scenes
