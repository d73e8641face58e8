#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/story/video/VideoModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

class DialogBindings;

// Knows what the player still has to be told of a stage's portal, because he left before a dialog or the film
// was over. Until he knows how the stage ends, he stays on its map. App-wide.
class StageEnd {
public:
    void Construct(DialogBindings& dialogs, TutorialSettingsPromise& settings, VideoModelPromise& videos);

    // The portal is whole, but its last dialog is still to come.
    Task<bool> IsDialogDueAsync(Held<MapProgressModel> stage) const;
    // That, or the stage's film.
    Task<bool> IsDueAsync(Held<MapProgressModel> stage) const;
    // The portal as it was when he had last heard all of it.
    Task<PortalProgressData> GetToldAsync(Held<MapProgressModel> stage) const;

private:
    const DialogBindings* _dialogs = nullptr;
    TutorialSettingsPromise _settings;
    VideoModelPromise _videos;
};

}  // namespace Quarro
