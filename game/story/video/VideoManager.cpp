/*
 * Decides whether a video is due at a given moment and, if so, opens the scene that shows it. The
 * choice travels to that scene through `ActiveVideo` in the saved model, and the scene clears it
 * when the video has ended. Until `Load` has finished there is no model, and requests are
 * declined. Later changes to the model are written back to storage.
 */
#include "game/story/video/VideoManager.h"

#include "engine/flow/Operators.h"
#include "game/app/AppModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/StorageSettings.h"
#include "game/content/catalogs/PlayerMade.h"
#include "game/story/video/VideoItem.h"

namespace Quarro {

void VideoManager::Construct(AppModel& app, IEncryptedObjectStorage& storage, IAppValidationModel& validation,
                             const Scenes::Model::CrossSceneDataHolder& dataHolder) {
    _app = &app;
    _dataHolder = &dataHolder;
    _disposables.Run(Load(&storage, &validation), "reading which videos were seen");
}

Task<> VideoManager::Load(IEncryptedObjectStorage* storage, IAppValidationModel* validation) {
    co_await validation->ValidationPromise();
    std::string key = StorageSettings::Instance()->VideoKey;
    auto readTask = storage->ReadAsync<std::unique_ptr<VideoModel>>(StorageName, key);
    _model = co_await readTask;
    if (!_model) _model = std::make_unique<VideoModel>();
    // The first value of `ActiveVideo` is the one just loaded, so it is skipped and causes no
    // write. `VideoScene::Leave` changes both members in one go; the debounce of one frame joins
    // that into a single write.
    auto toUnit = Select([](const auto&) { return Unit{}; });
    (Merge(_model->ActiveVideo | Skip(1) | toUnit, _model->FinishedVideos.CountChanged() | toUnit) |
     Debounce(1, TimeKind::Frames))
        .Subscribe([this, storage, key] { storage->WriteAsync(StorageName, *_model, key); })
        .AddTo(_disposables);
    // Set last, so that changes made by those who wait for the model are already being saved.
    _modelPromise.Set(_model.get());
}

bool VideoManager::TryPlay(const IVideoRequest& request, VideoRedirectionEnum redirection) {
    if (!_model || IsPlayerMade(_dataHolder->Catalog)) return false;
    // If the game was closed during a video, play that video again.
    if (_model->ActiveVideo.Value() && dynamic_cast<const AppStartVideoRequest*>(&request)) {
        // `ActiveVideo` still holds the interrupted video with its own redirection, so the
        // `redirection` argument isn't used here.
        OpenVideoScene();
        return true;
    }
    std::shared_ptr<const VideoItem> video = _model->FindDue(request);
    if (video) Play(*video, redirection);
    return video != nullptr;
}

void VideoManager::Play(const VideoItem& video, VideoRedirectionEnum redirection) {
    // Must be set before the scene opens, because `VideoScene` reads from it what to play and
    // where to go afterwards.
    _model->ActiveVideo.Set(VideoData{video.ResourceId, redirection});
    OpenVideoScene();
}

void VideoManager::OpenVideoScene() { _app->CurrentScene.Value()->ChangeScene(GameSceneEnum::VideoScene); }

}  // namespace Quarro
