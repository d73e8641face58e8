#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/Button.h"
#include "game/story/video/VideoPlayerController.h"
#include "game/ui/buttons/AdvancedButtonBase.h"
#include "game/ui/windows/UiCanvas.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

class VideoSceneModel;

// Shows a video full-screen. The skip button appears on a tap, or when Ok, Cancel or Escape is pressed. A tap
// on the button, or a second press of such a key, skips the video.
class VideoPlayerWindow : public ComponentOf<VideoPlayerWindow, UiCanvas> {
public:
    static void Describe(Description<VideoPlayerWindow>& fields);
    void Construct(VideoSceneModel& model, RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                   Device& device);

    void ProcessSystemInput(SystemInputEnum command) override;
    // Shows the button for a while, if the video may be skipped.
    void ShowSkipButton();
    void Skip();

private:
    Task<> LoadCanSkip(RemoteVariables::Variables::RemoteVariablesCatalog* variables);

    Ref<VideoPlayerController> _player;
    Ref<AdvancedButtonBase> _skipButton;
    // Fills the screen behind the skip button. A tap on it shows that button.
    Ref<Button> _backgroundButton;
    // Always true on a TV. On other devices, the remote variable `CanSkipVideo` decides.
    bool _canSkip = true;
    Tween _skipButtonTween;
};

}  // namespace Quarro
