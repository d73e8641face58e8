#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Description.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/ui/settings/IEditableSettings.h"

namespace Quarro {

// Whether sound effects, music and vibration are on, and when the player first started the game.
class SettingsModel : public IEditableSettings {
public:
    static void Describe(Description<SettingsModel>& fields);
    Stream<Unit> ObserveChanges() const override;

    // When the player first started the game. `DateTime()` until this has been reported to analytics.
    Property<DateTime> FirstLaunchTime;
    Property<bool> IsFxOn{true};
    Property<bool> IsMusicOn{true};
    Property<bool> IsHapticOn{true};
};

// Set once the settings are loaded. The model lives as long as the app.
using SettingsPromise = Promise<SettingsModel*>;

}  // namespace Quarro
