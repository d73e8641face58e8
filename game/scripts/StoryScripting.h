#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Engine {
class World;
}

namespace Quarro {

class CutsceneManager;
class IDialogs;
class IMessenger;
class VideoManager;

// Reports the story to scripts:
//
//     speech Home_5          the line being spoken
//     letters 3 unread 1     the letters in the messenger, and how many of them are unread
//     cutscene supper        the cutscene being shown
//     video opening          the video being shown
//
// Scripts can also start any dialog, letter, cutscene or video, even if the player has already seen it.
// App-wide.
class StoryScripting {
public:
    void Construct(World& world, IDialogs& dialogs, IMessenger& messenger, CutsceneManager& cutscenes,
                   VideoManager& videos, TutorialSettingsPromise& settings);

private:
    void ExposeDialogs(World& world, IDialogs& dialogs, TutorialSettingsPromise settings);
    void ExposeLetters(World& world, IMessenger& messenger, TutorialSettingsPromise settings);
    void ExposeCutscenesAndVideos(World& world, CutsceneManager& cutscenes, VideoManager& videos);

    Subscription _autoAdvance;
    Disposables _disposables;
};

}  // namespace Quarro
