#pragma once

#include "engine/data/Json.h"
#include "game/app/storage/IManualUpgradeHelper.h"

namespace Engine {
class Device;
class Preferences;
}  // namespace Engine

namespace Quarro {

class IEncryptedObjectStorage;

// Copies the settings of versions before 1.3.2 from the preferences to the record that newer versions use,
// unless that record already exists. The 372 in the class name isn't a version.
class SettingsManagerV372ManualUpgrader : public IManualUpgradeHelper {
public:
    SettingsManagerV372ManualUpgrader(IEncryptedObjectStorage& storage, Preferences& preferences,
                                      Device& device)
        : IManualUpgradeHelper("SettingsManagerV372ManualUpgrader", {1, 3, 2}),
          _storage(storage),
          _preferences(preferences),
          _device(device) {}

    Task<bool> ExecuteAsync() override;

    // Returns the saved record of settings, or one made from the preferences if there is none.
    Task<Json> ReadAsync();

private:
    Json ReadPreferencesStorage() const;
    Json ReadDialogsLog() const;

    IEncryptedObjectStorage& _storage;
    Preferences& _preferences;
    Device& _device;
};

}  // namespace Quarro
