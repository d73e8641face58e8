#pragma once

#include "engine/data/Description.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/ui/settings/IEditableSettings.h"

#include <string>

namespace Quarro {

// The device's id, the player's age, and whether he has accepted the privacy policy.
class AccountSettingsModel : public IEditableSettings {
public:
    static void Describe(Description<AccountSettingsModel>& fields);
    Stream<Unit> ObserveChanges() const override;

    // Set when the settings are first created, and never changed.
    std::string UniqueDeviceId;
    // In years; -1 if the player was never asked.
    Property<int> Age{-1};
    Property<bool> PolicyAccepted{false};
};

using AccountSettingsPromise = Promise<AccountSettingsModel*>;

}  // namespace Quarro
