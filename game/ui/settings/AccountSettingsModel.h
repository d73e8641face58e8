#pragma once

#include "engine/data/Description.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "game/ui/settings/IEditableSettings.h"

#include <string>

namespace Quarro {

// What is known about this player on this device.
class AccountSettingsModel : public IEditableSettings {
public:
    static void Describe(Description<AccountSettingsModel>& fields);
    Stream<Unit> AsStream() const override;

    // Created with the record, and never changed.
    std::string UniqueDeviceId;
    // -1 if he was never asked.
    Property<int> Age{-1};
    Property<bool> PolicyAccepted{false};
};

using AccountSettingsPromise = Promise<AccountSettingsModel*>;

}  // namespace Quarro
