#include "game/app/scenes/BaseScene.h"

#include "game/app/StreamOperators.h"
#include "game/app/scenes/ITutorialFlow.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"
#include "game/story/requests/ICutsceneManager.h"
#include "game/story/requests/IVideoManager.h"
#include "game/ui/windows/UIManagerModel.h"

namespace Quarro::Scenes {

// Waits for the production catalog, and uses it unless a different one has been chosen by then.
static Task<> UseProductionCatalogByDefault(ICatalogProvider* provider,
                                            Model::CrossSceneDataHolder* dataHolder) {
    std::shared_ptr<ILevelCatalog> catalog = co_await First(provider->Production() | WhereNotNull());
    if (!dataHolder->Catalog) dataHolder->Catalog = std::move(catalog);
}

SceneModel& BaseScene::GetModel() {
    if (!_sceneModel) _sceneModel = MakeHeld<SceneModel>(SceneType());
    return *_sceneModel;
}

void BaseScene::Construct(AppModel& appModel, UIManagerModel& uiManager, ITutorialFlow& tutorial,
                          ICutsceneManager& cutscenes, IVideoManager& video,
                          ICatalogProvider& catalogProvider, Model::CrossSceneDataHolder& dataHolder) {
    SceneModel& model = GetModel();
    appModel.CurrentScene.Set(_sceneModel);
    _tutorial = &tutorial;
    _cutscenes = &cutscenes;
    _video = &video;

    model.Unregister.Subscribe([this] { UntilDestroyed.Clear(); }).AddTo(UntilDestroyed);
    uiManager.WindowsPreloaded
        .Subscribe([&model](bool isDone) {
            if (isDone) model.UiLoaded.Set(true);
        })
        .AddTo(UntilDestroyed);
    CombineLatest(uiManager.WindowsStackSize, uiManager.SceneWindowCount)
        .Subscribe([&model](int windowCount, int sceneWindowCount) {
            model.IsCovered.Set(windowCount > sceneWindowCount);
        })
        .AddTo(UntilDestroyed);

    if (!dataHolder.Catalog)
        UntilDestroyed.Run(UseProductionCatalogByDefault(&catalogProvider, &dataHolder),
                           "choosing a catalog");
    if (!dataHolder.Stage) dataHolder.Stage = StagesDatabase::Instance()->First();
}

Task<> BaseScene::LoadInitialGameScene(Model::CrossSceneDataHolder& dataHolder,
                                       std::shared_ptr<ILevelCatalog> productionCatalog,
                                       std::optional<GameSceneEnum> overrideScene) {
    if (_video->TryPlay(AppStartVideoRequest(), VideoRedirectionEnum::LoadInitialScene)) co_return;
    if (_cutscenes->TryPlay(AppStartCutsceneRequest(), nullptr)) co_return;
    if (!overrideScene) {
        const bool isInTutorial = co_await _tutorial->TransferLoadFlow();
        if (isInTutorial) co_return;
    }
    const bool hasMap = co_await dataHolder.LoadStageMap(productionCatalog, dataHolder.Stage);
    const GameSceneEnum next = overrideScene.value_or(GameSceneEnum::MapScene);
    GetModel().ChangeScene(hasMap ? next : GameSceneEnum::ShowRoomScene);
}

}  // namespace Quarro::Scenes
