/*
 * Leads the game from the chosen video to whatever follows it. `Play` waits for the saved model,
 * hands the video to the window through `VideoSceneModel` and waits for `Exit`. `Leave` then
 * records the video as finished and starts a cutscene, or else loads the next scene. If there is
 * no active video or its id is unknown, the same path is taken without playing, so the game still
 * moves on.
 */
#include "game/story/video/VideoScene.h"

#include "engine/base/Log.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/StreamOperators.h"
#include "game/content/catalogs/ICatalogProvider.h"
#include "game/content/items/StagesDatabase.h"
#include "game/story/requests/CutsceneRequests.h"
#include "game/story/requests/ICutsceneManager.h"
#include "game/ui/shutters/ShutterModel.h"

namespace Quarro::Scenes {

REGISTER_COMPONENT(VideoScene);

void VideoScene::Construct(VideoSceneModel& model, Model::CrossSceneDataHolder& dataHolder,
                           VideoModelPromise& videosPromise, IReadonlyCatalogProvider& catalogs,
                           ICutsceneManager& cutscenes, ShutterModel& shutter) {
    _dataHolder = &dataHolder;
    _catalogs = &catalogs;
    _cutscenes = &cutscenes;
    _shutter = &shutter;
    UntilDestroyed.Run(Play(&model, videosPromise), "showing a video");
}

Task<> VideoScene::Play(VideoSceneModel* model, VideoModelPromise videosPromise) {
    VideoModel* videos = co_await videosPromise;
    const std::optional<VideoData>& active = videos->ActiveVideo.Value();
    std::string id = active ? active->VideoId : "";
    std::shared_ptr<const VideoItem> item = VideoDatabase::Instance()->GetItem(id);
    if (item) {
        Subscribe(model->IsVideoLoaded | Where([](bool isLoaded) { return isLoaded; }),
                  GetModel().SceneLoaded)
            .AddTo(UntilDestroyed);
        // Listen before setting the video, so that an exit that follows at once isn't missed.
        auto exit = First(model->Exit);
        model->VideoItem.Set(item);
        co_await exit;
    } else if (active) {
        Log::Error("Video " + id + " not found!");
    }
    // Needed when nothing played: `IsVideoLoaded` was then not set, so the subscription above has
    // not marked the scene as loaded.
    GetModel().SceneLoaded.Set(true);
    co_await WaitUntilShutterOpen();
    co_await Leave(videos);
}

Task<> VideoScene::WaitUntilShutterOpen() {
    auto whenOpen =
        _shutter->State() | Where([](ShutterStateEnum state) { return state == ShutterStateEnum::Hidden; });
    co_await First(whenOpen);
    co_await Yield();
}

Task<> VideoScene::Leave(VideoModel* videos) {
    // A copy, because `ActiveVideo` is cleared below while the redirection is still needed.
    // Without an active video, the id is empty and the redirection is `LoadInitialScene`.
    VideoData endedVideo = videos->ActiveVideo.Value().value_or(VideoData());
    VideoCompleteCutsceneRequest request(endedVideo.VideoId);
    // Start the cutscene that follows before recording that the video has ended. If the game is killed in
    // between, it is better to repeat the video than never to show the cutscene.
    const bool startsCutscene = _cutscenes->TryPlay(request, nullptr);
    videos->ActiveVideo.Set(std::nullopt);
    // Skipped videos and those with an unknown id are recorded too. The latter would otherwise
    // leave no trace of having been dealt with.
    if (!endedVideo.VideoId.empty()) videos->FinishedVideos.Add(endedVideo.VideoId);
    // The redirection applies only if no cutscene has taken over.
    if (!startsCutscene) co_await LoadNextScene(endedVideo.Redirection);
}

Task<> VideoScene::LoadNextScene(VideoRedirectionEnum redirection) {
    std::shared_ptr<ILevelCatalog> catalog = co_await First(_catalogs->Production() | WhereNotNull());
    if (redirection == VideoRedirectionEnum::LoadInitialScene) {
        co_await LoadInitialGameScene(*_dataHolder, catalog);
        co_return;
    }
    // The stage map is loaded before either scene opens. `GoToMenu` then leads to the
    // `ShowRoomScene`, and any other remaining value to the `MapScene`.
    co_await _dataHolder->LoadStageMap(catalog, _dataHolder->Stage);
    bool goesHome = redirection == VideoRedirectionEnum::GoToMenu;
    GetModel().ChangeScene(goesHome ? GameSceneEnum::ShowRoomScene : GameSceneEnum::MapScene);
}

}  // namespace Quarro::Scenes

namespace Installers {

REGISTER_COMPONENT(VideoSceneInstaller);

void VideoSceneInstaller::InstallBindings(Container& container) {
    SceneInstaller::InstallBindings(container);
    // `VideoScene` and `VideoPlayerWindow` both receive this model and communicate only through
    // it, so they must share one instance.
    container.Bind<Quarro::VideoSceneModel>().AtStart();
}

}  // namespace Installers
