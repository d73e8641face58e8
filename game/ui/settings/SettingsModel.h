#pragma once

#include "engine/base/DateTime.h"
#include "engine/data/Description.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/ui/settings/IEditableSettings.h"

namespace Quarro {

// What the player has set, and when he first started the game.
class SettingsModel : public IEditableSettings {
public:
    static void Describe(Description<SettingsModel>& fields);
    Stream<Unit> AsStream() const override;

    // The very first moment of the calendar before it is known.
    Property<DateTime> FirstLaunchTime;
    Property<bool> IsFxOn{true};
    Property<bool> IsMusicOn{true};
    Property<bool> IsHapticOn{true};
};

// There once the record is read, and from then on for the whole run.
using SettingsPromise = Promise<SettingsModel*>;

}  // namespace Quarro
