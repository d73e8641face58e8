/*
 * Shows the model's active cutscene in a scene of its own and then moves on to the game.
 * `Construct` starts a single task, which waits for the saved model, has the manager fill this
 * scene's loader, reports the scene as loaded and waits for the cutscene to end. If there is no
 * player, both waits are skipped and the game goes straight on.
 */
#include "game/story/cutscenes/CutscenePlayerScene.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/app/TimeManagerModel.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/story/requests/ICutsceneManager.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(CutscenePlayerScene);

void CutscenePlayerScene::Describe(Description<CutscenePlayerScene>& fields) {
    fields.Require("Loader", &CutscenePlayerScene::_loader);
}

void CutscenePlayerScene::Construct(Model::CrossSceneDataHolder& dataHolder, CutsceneModelPromise& cutscenes,
                                    ICutsceneManager& manager, IReadonlyCatalogProvider& catalogs,
                                    ShutterModel& shutter, TimeTools::TimeManagerModel& time) {
    _shutter = &shutter;
    _time = &time;
    UntilDestroyed.Run(Play(&dataHolder, cutscenes, &manager, &catalogs), "showing a cutscene");
}

Task<> CutscenePlayerScene::Play(Model::CrossSceneDataHolder* dataHolder, CutsceneModelPromise cutscenes,
                                 ICutsceneManager* manager, IReadonlyCatalogProvider* catalogs) {
    CutsceneModel* model = co_await cutscenes;
    // Wait until the other parts of the scene exist.
    co_await Yield();
    std::shared_ptr<const CutsceneItem> cutscene = model->GetActive();
    // The check of `Player` below needs the loader to be filled when this returns. The manager's
    // task waits only for the model promise, which is already set at this point.
    manager->Play(cutscene.get(), _loader.Get());
    GetModel().SceneLoaded.Set(true);
    if (_loader->Player.Value()) {
        co_await PauseUntilShutterOpens();
        co_await WaitForEnd();
    }
    // The catalog may not be there yet, so this waits for the first one that isn't null.
    std::shared_ptr<ILevelCatalog> catalog = co_await First(catalogs->Production() | WhereNotNull());
    co_await Yield();
    co_await LoadInitialGameScene(*dataHolder, catalog, GameSceneEnum::MapScene);
}

Task<> CutscenePlayerScene::PauseUntilShutterOpens() {
    // The variable is never read, but it must stay: the pause lasts as long as the token, which is
    // until this coroutine ends.
    TimeTools::TimeManagerModel::ControlToken pause = _time->GetControlWithoutBlending(0);
    auto opening =
        _shutter->State() | Where([](ShutterStateEnum state) { return state != ShutterStateEnum::Shown; });
    co_await First(opening);
}

Task<> CutscenePlayerScene::WaitForEnd() {
    auto whenOver = Where([](CutsceneStateEnum state) {
        // `Error` ends the wait too, as otherwise the player would be stuck in this scene.
        return state == CutsceneStateEnum::Complete || state == CutsceneStateEnum::Error;
    });
    auto end = _loader->Player.Value()->State | whenOver;
    co_await First(end);
}

}  // namespace Quarro::Scenes
