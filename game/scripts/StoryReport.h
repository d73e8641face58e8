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

// Reports the story to scripts: "speech a-line", "letters 3 unread 1", "cutscene supper", "video opening".
// Scripts can also start each of these by its name, even if it was played before. App-wide.
class StoryReport {
public:
    void Construct(World& world, IDialogs& dialogs, IMessenger& messenger, CutsceneManager& cutscenes,
                   VideoManager& videos, TutorialSettingsPromise& settings);

private:
    void AddDialogs(World& world, IDialogs& dialogs, TutorialSettingsPromise settings);
    void AddLetters(World& world, IMessenger& messenger, TutorialSettingsPromise settings);
    void AddCutscenesAndVideos(World& world, CutsceneManager& cutscenes, VideoManager& videos);

    Subscription _listening;
    Disposables _disposables;
};

}  // namespace Quarro
