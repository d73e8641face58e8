#pragma once

#include "engine/data/Json.h"
#include "game/app/storage/IManualUpgradeHelper.h"

namespace Engine {
class Device;
class Preferences;
}  // namespace Engine

namespace Quarro {

class IEncryptedObjectStorage;

// Before version 1.3.2, the settings were stored in the preferences. Moves them into the settings' own slot,
// unless there are settings already.
class SettingsManagerV372ManualUpgrader : public IManualUpgradeHelper {
public:
    SettingsManagerV372ManualUpgrader(IEncryptedObjectStorage& storage, Preferences& preferences,
                                      Device& device)
        : IManualUpgradeHelper("SettingsManagerV372ManualUpgrader", {1, 3, 2}),
          _storage(storage),
          _preferences(preferences),
          _device(device) {}

    Task<bool> ExecuteAsync() override;

    // Returns the settings' record, or one made from the preferences if there is none.
    Task<Json> ReadAsync();

private:
    Json ReadPreferencesStorage() const;
    Json ReadDialogsLog() const;

    IEncryptedObjectStorage& _storage;
    Preferences& _preferences;
    Device& _device;
};

}  // namespace Quarro
