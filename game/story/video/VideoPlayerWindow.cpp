/*
 * Links the player, the window and the `VideoSceneModel`. A video set in the model starts the
 * player; the player's status then reports back that the video is loaded, or closes the window.
 * Closing executes `Exit`, which lets the scene move on. The scale of the skip button doubles as
 * its state: 0 is hidden and 1 is fully shown.
 */
#include "game/story/video/VideoPlayerWindow.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/device/Device.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/Canvas.h"
#include "game/app/StreamOperators.h"
#include "game/input/SystemInputEnum.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/story/video/VideoScene.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(VideoPlayerWindow);

void VideoPlayerWindow::Describe(Description<VideoPlayerWindow>& fields) {
    fields.Include<UiCanvas>()
        .Require("Player", &VideoPlayerWindow::_player)
        .Require("SkipButton", &VideoPlayerWindow::_skipButton)
        .Require("Back", &VideoPlayerWindow::_backgroundButton);
}

void VideoPlayerWindow::Construct(VideoSceneModel& model,
                                  RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                                  Device& device) {
    Contract->CloseCommand
        .Subscribe([this, &model] {
            // Stops a video that is still in progress when the window closes. If it has already
            // ended, this does nothing.
            _player->Skip();
            model.Exit.Execute();
        })
        .AddTo(UntilDestroyed);
    // Keep showing the last frame until the shutter has covered it.
    Contract->OnClosed.Subscribe([this] { Object().Need<Canvas>().SetEnabled(true); }).AddTo(UntilDestroyed);
    _skipButton->Object().SetLocalScale({0, 0});
    _skipButton->OnClick().Subscribe([this] { Skip(); }).AddTo(UntilDestroyed);
    _backgroundButton->Clicked.Subscribe([this] { ShowSkipButton(); }).AddTo(UntilDestroyed);
    if (!device.IsTv()) UntilDestroyed.Run(LoadCanSkip(&variables), "checking whether videos can be skipped");
    Contract->OpenCommand.Execute(true);

    // Subscribed before the model's video can start the player, so that no status change is
    // missed, not even an immediate failure.
    _player->Status()
        .Subscribe([this, &model](VideoStatusEnum status) {
            if (status == VideoStatusEnum::Playing) model.IsVideoLoaded.Set(true);
            if (status == VideoStatusEnum::Completed || status == VideoStatusEnum::Stopped) Contract->Close();
        })
        .AddTo(UntilDestroyed);
    (model.VideoItem | WhereNotNull())
        .Subscribe([this](const std::shared_ptr<const VideoItem>& video) { _player->LoadAndPlay(video); })
        .AddTo(UntilDestroyed);
}

Task<> VideoPlayerWindow::LoadCanSkip(RemoteVariables::Variables::RemoteVariablesCatalog* variables) {
    // Until the variable arrives, `_canSkip` keeps its initial value of true.
    _canSkip = co_await variables->CanSkipVideo.GetAsync();
}

void VideoPlayerWindow::ProcessSystemInput(SystemInputEnum command) {
    bool isSkipKey = command == SystemInputEnum::Ok || command == SystemInputEnum::Cancel ||
                     // Keyboards and remotes have Escape instead of Cancel.
                     command == SystemInputEnum::Escape;
    if (!isSkipKey || !_canSkip) return;
    constexpr float Tolerance = 0.001f;
    // While the button is growing or shrinking, for example at 0.4, neither branch applies and the
    // key is ignored. A quick double press therefore doesn't skip the video by accident.
    float scale = _skipButton->Object().LocalScale().X;
    if (std::abs(scale) < Tolerance)
        ShowSkipButton();
    else if (std::abs(scale - 1) < Tolerance)
        Skip();
}

void VideoPlayerWindow::ShowSkipButton() {
    if (!_canSkip) return;
    SceneObject& button = _skipButton->Object();
    // Takes 0.5 + 2 + 0.5 = 3 seconds in all. Storing the sequence in `_skipButtonTween` replaces
    // that of an earlier tap, so the time starts anew.
    Sequence sequence;
    sequence.Append(ScaleTo(button, 1, 0.5).Eased(Ease::OutBack))
        .Wait(2)
        .Append(ScaleTo(button, 0, 0.5).Eased(Ease::InBack));
    _skipButtonTween = std::move(sequence);
}

void VideoPlayerWindow::Skip() {
    _player->Skip();
    // Stopping the player already closes the window through the status subscription. This call
    // covers the case that no video is in progress, when `_player->Skip` changes nothing.
    Contract->Close();
}

}  // namespace Quarro
