#pragma once

#include "engine/flow/Command.h"
#include "game/app/scenes/BaseScene.h"
#include "game/app/scenes/SceneInstaller.h"
#include "game/story/video/VideoItem.h"
#include "game/story/video/VideoModel.h"

namespace Quarro {

class IReadonlyCatalogProvider;
class ShutterModel;

// Connects the `VideoScene` and its `VideoPlayerWindow`.
class VideoSceneModel {
public:
    // The video to play. Null until it is known, or if there is none.
    Property<std::shared_ptr<const Quarro::VideoItem>> VideoItem;
    Property<bool> IsVideoLoaded;
    // Executed when the window closes.
    Command<> Exit;
};

}  // namespace Quarro

namespace Quarro::Scenes {

// Shows the active video, and then goes to the cutscene or scene that follows it.
class VideoScene : public ComponentOf<VideoScene, BaseScene> {
public:
    GameSceneEnum SceneType() const override { return GameSceneEnum::VideoScene; }
    void Construct(VideoSceneModel& model, Model::CrossSceneDataHolder& dataHolder,
                   VideoModelPromise& videosPromise, IReadonlyCatalogProvider& catalogs,
                   ICutsceneManager& cutscenes, ShutterModel& shutter);

private:
    Task<> Play(VideoSceneModel* model, VideoModelPromise videosPromise);
    // Until the shutter is open, the game is still changing to this scene, and would ignore a request to open
    // the `VideoScene` again for the next video.
    Task<> WaitUntilShutterOpen();
    Task<> Leave(VideoModel* videos);
    Task<> LoadNextScene(VideoRedirectionEnum redirection);

    Model::CrossSceneDataHolder* _dataHolder = nullptr;
    IReadonlyCatalogProvider* _catalogs = nullptr;
    ICutsceneManager* _cutscenes = nullptr;
    ShutterModel* _shutter = nullptr;
};

}  // namespace Quarro::Scenes

namespace Installers {

class VideoSceneInstaller : public ComponentOf<VideoSceneInstaller, SceneInstaller> {
public:
    void InstallBindings(Container& container) override;
};

}  // namespace Installers
