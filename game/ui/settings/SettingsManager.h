#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/storage/DelayedSave.h"
#include "game/app/storage/IAppVersion.h"
#include "game/ui/settings/AccountSettingsModel.h"
#include "game/ui/settings/SettingsModel.h"
#include "game/ui/settings/TutorialSettingsModel.h"

#include <memory>
#include <optional>

namespace Engine {
class Preferences;
}

namespace Quarro {

class IEncryptedObjectStorage;

// Loads the player's settings when the game starts, and saves them a second after the last change, but at
// most two seconds after the first. App-wide.
class SettingsManager {
public:
    static constexpr const char* StorageName = "data7";
    static constexpr double QuietSeconds = 1;

    // All settings, as they are saved.
    struct Storage {
        static void Describe(Description<Storage>& fields);
        SettingsModel Settings;
        AccountSettingsModel Account;
        TutorialSettingsModel Tutorial;
    };

    void Construct(VersionControl::AppVersionPromise& versionPromise, IEncryptedObjectStorage& objectStorage,
                   Preferences& preferences, Device& device);

    SettingsPromise GetCommonSettingsAsync() const { return _settingsPromise; }
    AccountSettingsPromise GetAccountSettingsAsync() const { return _accountPromise; }
    TutorialSettingsPromise GetTutorialSettingsAsync() const { return _tutorialPromise; }

    // Saves pending changes at once, without waiting for more. Does nothing before the settings are loaded.
    void SaveNow();

private:
    Task<> Load(VersionControl::AppVersionPromise versionPromise, IEncryptedObjectStorage& objectStorage,
                Preferences& preferences, Device& device);

    SettingsPromise _settingsPromise;
    AccountSettingsPromise _accountPromise;
    TutorialSettingsPromise _tutorialPromise;
    std::unique_ptr<Storage> _storage;
    std::optional<DelayedSave> _delayedSave;
    Disposables _disposables;
};

}  // namespace Quarro
