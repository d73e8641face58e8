#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/story/video/VideoModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

class DialogBindings;

// Knows which dialogs about a stage's portal, and which film at the stage's end, the player has yet to see
// because he left too early. Until he has seen the end, he stays on that stage's map. App-wide.
class StageEnd {
public:
    void Construct(DialogBindings& dialogs, TutorialSettingsPromise& settings, VideoModelPromise& videos);

    // Returns whether the portal is complete, but its last dialog hasn't been shown to the end.
    Task<bool> IsDialogDueAsync(Held<MapProgressModel> stage) const;
    // Returns whether the portal is complete, but its last dialog or the stage's film hasn't been shown to
    // the end.
    Task<bool> IsDueAsync(Held<MapProgressModel> stage) const;
    // Returns the portal as it was when the player had last seen all dialogs about it.
    Task<PortalProgressData> GetLastSeenPortalAsync(Held<MapProgressModel> stage) const;

private:
    const DialogBindings* _dialogs = nullptr;
    TutorialSettingsPromise _settings;
    VideoModelPromise _videos;
};

}  // namespace Quarro
