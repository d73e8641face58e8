#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/ui/settings/SettingsModel.h"

namespace Quarro {

class IAudio;

// Mutes effects and music in the mixer while the player has switched them off. App-wide.
class AudioSettingsBinder {
public:
    void Construct(SettingsPromise& settings, IAudio& audio);

private:
    Task<> Bind(SettingsPromise promise, IAudio& audio);

    Disposables _disposables;
};

}  // namespace Quarro
