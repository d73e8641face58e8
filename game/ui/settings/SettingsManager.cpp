/*
 * Runs the upgrade of old preferences, reads the one stored record, fills in what is missing, and
 * only then hands pointers to its three parts to those who await the promises. From then on a
 * change in any part makes the same delayed save write the whole record. The record is owned here,
 * so the pointers are valid only as long as this manager.
 */
#include "game/ui/settings/SettingsManager.h"

#include "engine/base/Guid.h"
#include "engine/data/TypeRegistry.h"
#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/ManualUpgradePlanner.h"
#include "game/ui/settings/SettingsManagerV372ManualUpgrader.h"

namespace Quarro {

void SettingsManager::Storage::Describe(Description<Storage>& fields) {
    fields.Add("Settings", &Storage::Settings)
        .Add("Account", &Storage::Account)
        .Add("Tutorial", &Storage::Tutorial);
}

void SettingsManager::Construct(VersionControl::AppVersionPromise& versionPromise,
                                IEncryptedObjectStorage& objectStorage, Preferences& preferences,
                                Device& device) {
    _disposables.Run(Load(versionPromise, objectStorage, preferences, device), "loading the settings");
}

Task<> SettingsManager::Load(VersionControl::AppVersionPromise versionPromise,
                             IEncryptedObjectStorage& objectStorage, Preferences& preferences,
                             Device& device) {
    // Look for a record before the upgrade, as the upgrade creates one if there is none.
    const Json recordBeforeUpgrade = co_await objectStorage.ReadAsync<Json>(StorageName);
    SettingsManagerV372ManualUpgrader upgrader(objectStorage, preferences, device);
    std::vector<IManualUpgradeHelper*> upgraders{&upgrader};
    co_await ManualUpgradePlanner::CheckForUpgrades(versionPromise, upgraders);

    _storage = co_await objectStorage.ReadAsync<std::unique_ptr<Storage>>(StorageName);
    // Both must hold. A record that the upgrade has just made from the preferences doesn't count,
    // and neither does one that reads back as null.
    const bool hadSettings = recordBeforeUpgrade.IsObject() && _storage;
    if (!_storage) _storage = std::make_unique<Storage>();
    if (!hadSettings) _storage->Tutorial.IsPlayerHistoryUnknown = true;
    std::string& id = _storage->Account.UniqueDeviceId;
    // An id that is already stored is kept. A random one is made only if the device has none.
    if (id.empty()) id = device.Id().empty() ? Guid::New().ToText() : device.Id();

    // Must exist before the subscription below, whose handler dereferences it.
    _delayedSave.emplace(
        device, [this, &objectStorage] { return objectStorage.WriteAsync(StorageName, *_storage); },
        QuietSeconds);
    // Each property emits on subscribing, so this also requests a save right after loading. That
    // save stores the id and the flag set above, which are plain values and report no changes.
    Merge(_storage->Settings.ObserveChanges(), _storage->Account.ObserveChanges(),
          _storage->Tutorial.ObserveChanges())
        .Subscribe([this] { _delayedSave->Request(); })
        .AddTo(_disposables);
    // Set last, so that no one gets a model before it is complete and watched for changes.
    _settingsPromise.Set(&_storage->Settings);
    _accountPromise.Set(&_storage->Account);
    _tutorialPromise.Set(&_storage->Tutorial);
}

void SettingsManager::SaveNow() {
    if (_delayedSave) _delayedSave->SaveNow();
}

}  // namespace Quarro
