#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/story/video/VideoModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

class DialogBindings;

// Knows what the player hasn't been told yet about a stage's portal, because he left before a dialog or the
// film was over. Until he knows how the stage ends, he stays on its map. App-wide.
class StageEnd {
public:
    void Construct(DialogBindings& dialogs, TutorialSettingsPromise& settings, VideoModelPromise& videos);

    // Whether the portal is complete, but its last dialog is still to come.
    Task<bool> IsDialogDueAsync(Held<MapProgressModel> stage) const;
    // Whether that dialog or the stage's film is still to come.
    Task<bool> IsDueAsync(Held<MapProgressModel> stage) const;
    // The portal as it was when the player last knew its whole story.
    Task<PortalProgressData> GetLastSeenPortalAsync(Held<MapProgressModel> stage) const;

private:
    const DialogBindings* _dialogs = nullptr;
    TutorialSettingsPromise _settings;
    VideoModelPromise _videos;
};

}  // namespace Quarro
