#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/story/video/VideoModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

class DialogBindings;

// Checks whether the player has seen the dialogs about a stage's portal, and the film at the stage's end. If
// he left too early, `LoadingScene` returns him to that stage's map. App-wide.
class PortalStoryProgress {
public:
    void Construct(DialogBindings& dialogs, TutorialSettingsPromise& settings, VideoModelPromise& videos);

    // Returns whether the portal is complete, but its last dialog hasn't been shown to the end.
    Task<bool> IsLastDialogDueAsync(Held<MapProgressModel> stage) const;
    // Returns whether the portal is complete, but its last dialog or the stage's film hasn't been shown to
    // the end.
    Task<bool> IsStageEndDueAsync(Held<MapProgressModel> stage) const;
    // Returns the portal as the player last saw it. It counts as not found until he has seen the dialog about
    // finding it, and lacks its newest part until he has seen the dialog about that part. A complete portal
    // lacks a part until he has seen the stage's end. After that, missed dialogs don't matter.
    Task<PortalProgressData> GetLastSeenPortalAsync(Held<MapProgressModel> stage) const;

private:
    const DialogBindings* _bindings = nullptr;
    TutorialSettingsPromise _settingsPromise;
    VideoModelPromise _videoModelPromise;
};

}  // namespace Quarro
