#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/map/progress/MapProgressModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace Quarro {

class DialogBindings;

// Knows whether the player still has to be told how a stage ends: its portal is whole, but he left before the
// dialog was over. Until then he stays on its map. App-wide.
class StageEnd {
public:
    void Construct(DialogBindings& dialogs, TutorialSettingsPromise& settings);

    Task<bool> IsDueAsync(Held<MapProgressModel> stage) const;

private:
    const DialogBindings* _dialogs = nullptr;
    TutorialSettingsPromise _settings;
};

}  // namespace Quarro
