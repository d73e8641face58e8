#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/story/video/VideoModel.h"

namespace Quarro::Scenes::Model {
class CrossSceneDataHolder;
}

namespace Quarro {

class AppModel;
class IAppValidationModel;
class IEncryptedObjectStorage;
struct VideoItem;

// Plays the videos that are due at certain moments in the game, and saves which ones were seen. App-wide.
class VideoManager : public IVideoManager {
public:
    static constexpr const char* StorageName = "data8";

    void Construct(AppModel& app, IEncryptedObjectStorage& storage, IAppValidationModel& validation,
                   const Scenes::Model::CrossSceneDataHolder& dataHolder);

    bool TryPlay(const IVideoRequest& request, VideoRedirectionEnum redirection) override;
    // Don't call this before the promise of `GetModelAsync` is set.
    void Play(const VideoItem& video, VideoRedirectionEnum redirection);
    VideoModelPromise GetModelAsync() const { return _modelPromise; }

private:
    Task<> Load(IEncryptedObjectStorage* storage, IAppValidationModel* validation);
    void OpenVideoScene();

    AppModel* _app = nullptr;
    const Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    std::unique_ptr<VideoModel> _model;
    VideoModelPromise _modelPromise;
    Disposables _disposables;
};

}  // namespace Quarro
