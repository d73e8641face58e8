#pragma once

#include "game/app/scenes/BaseScene.h"
#include "game/story/cutscenes/CutsceneLoader.h"
#include "game/story/cutscenes/CutsceneModel.h"

namespace Quarro {
class IReadonlyCatalogProvider;
}

namespace Quarro::Scenes {

// Plays the cutscene that is due, and then goes on as after the start.
class CutscenePlayerScene : public ComponentOf<CutscenePlayerScene, BaseScene> {
public:
    static void Describe(Description<CutscenePlayerScene>& fields);
    GameSceneEnum SceneType() const override { return GameSceneEnum::CutscenePlayerScene; }

    void Construct(Model::CrossSceneDataHolder& dataHolder, CutsceneModelPromise& cutscenes,
                   ICutsceneManager& manager, IReadonlyCatalogProvider& catalogs);

private:
    Task<> Play(Model::CrossSceneDataHolder* dataHolder, CutsceneModelPromise cutscenes,
                ICutsceneManager* manager, IReadonlyCatalogProvider* catalogs);
    Task<> WaitForEnd();

    Ref<CutsceneLoader> _loader;
};

}  // namespace Quarro::Scenes
