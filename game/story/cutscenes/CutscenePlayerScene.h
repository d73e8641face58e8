#pragma once

#include "game/app/scenes/BaseScene.h"
#include "game/story/cutscenes/CutsceneLoader.h"
#include "game/story/cutscenes/CutsceneModel.h"

namespace Quarro {
class IReadonlyCatalogProvider;
class ShutterModel;
}  // namespace Quarro

namespace Quarro::TimeTools {
class TimeManagerModel;
}

namespace Quarro::Scenes {

// Plays the active cutscene, and then goes to the scene that `LoadInitialGameScene` chooses.
class CutscenePlayerScene : public ComponentOf<CutscenePlayerScene, BaseScene> {
public:
    static void Describe(Description<CutscenePlayerScene>& fields);
    GameSceneEnum SceneType() const override { return GameSceneEnum::CutscenePlayerScene; }

    void Construct(Model::CrossSceneDataHolder& dataHolder, CutsceneModelPromise& cutscenes,
                   ICutsceneManager& manager, IReadonlyCatalogProvider& catalogs, ShutterModel& shutter,
                   TimeTools::TimeManagerModel& time);

private:
    Task<> Play(Model::CrossSceneDataHolder* dataHolder, CutsceneModelPromise cutscenes,
                ICutsceneManager* manager, IReadonlyCatalogProvider* catalogs);
    // Pauses the game until the shutter begins to open, so that the player sees the cutscene's beginning. On
    // a phone, rendering the art can keep the shutter closed for seconds.
    Task<> PauseUntilShutterOpens();
    Task<> WaitForEnd();

    Ref<CutsceneLoader> _loader;
    ShutterModel* _shutter = nullptr;
    TimeTools::TimeManagerModel* _time = nullptr;
};

}  // namespace Quarro::Scenes
