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

// Base of every scene's controller. It makes the scene known to the game and says when it is loaded. What a
// controller starts ends when the scene is left, while the shutter covers the screen.
class BaseScene : public ComponentOf<BaseScene> {
public:
    virtual GameSceneEnum SceneType() const = 0;

    void Construct(AppModel& appModel, UIManagerModel& uiManager, ITutorialFlow& tutorial,
                   ICutsceneManager& cutscenes, IVideoManager& video, ICatalogProvider& catalogProvider,
                   Model::CrossSceneDataHolder& dataHolder);

    SceneModel& GetModel();

protected:
    // Decides where the player goes from the start: to a video, a cutscene or the tutorial if one is due,
    // else to the map of the present stage. With an `overrideScene` he goes there in place of the last two:
    // he has been past the tutorial. Done when that has been asked for.
    Task<> LoadInitialGameScene(Model::CrossSceneDataHolder& dataHolder,
                                std::shared_ptr<ILevelCatalog> productionCatalog,
                                std::optional<GameSceneEnum> overrideScene = {});

private:
    // Made when it is first asked for: what the scene's container makes at start may come before `Construct`.
    Held<SceneModel> _sceneModel;
    ITutorialFlow* _tutorial = nullptr;
    ICutsceneManager* _cutscenes = nullptr;
    IVideoManager* _video = nullptr;
};

}  // namespace Quarro::Scenes
