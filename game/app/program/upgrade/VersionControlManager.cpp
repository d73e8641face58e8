#include "game/app/program/upgrade/VersionControlManager.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "game/app/program/upgrade/VersionControlSettings.h"
#include "game/app/program/upgrade/VersionModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"

#include <algorithm>

namespace VersionControl {

namespace {

// The version that ran last, and the one that was installed first.
using VersionRecord = std::pair<std::optional<Version>, std::optional<Version>>;

// Fills in missing parts, which would sort before 0: 1.4.1 becomes 1.4.1.0.
std::optional<Version> FixVersionFormat(std::optional<Version> version) {
    if (version) {
        version->Build = std::max(version->Build, 0);
        version->Revision = std::max(version->Revision, 0);
    }
    return version;
}

std::string TextOf(const std::optional<Version>& version) { return version ? version->ToText() : "NONE"; }

}  // namespace

void VersionControlManager::Construct(Quarro::IEncryptedObjectStorage& storage, Preferences& preferences,
                                      Device& device) {
    _storage = &storage;
    _preferences = &preferences;
    _device = &device;
    _disposables.Run(DetectAppVersions(), "detecting versions");
}

Task<void> VersionControlManager::DetectAppVersions() {
    auto settings = VersionControlSettings::Instance();
    std::optional<Version> current = ReadCurrentVersion();
    auto [previous, initial] = co_await _storage->ReadAsync<VersionRecord>(settings->ObjectStorageName);
    auto upgradeLog = co_await _storage->ReadAsync<UpgradeLog>(UpgradeLog::StorageName);
    if (!_storage->CanSave(settings->ObjectStorageName) || !_storage->CanSave(UpgradeLog::StorageName)) {
        // The records may be readable next time. Until then it is unknown which upgrades the saved data
        // needs, so the data is left alone.
        Log::Warning("Can't tell which version ran last, so nothing is upgraded");
        co_return Publish(current, std::nullopt, {});
    }
    VersionRecord stored(previous, initial);
    if (!previous && co_await CheckObjectStorage())
        previous = FixVersionFormat(Version::Parse(settings->PreVersionControlVersion));
    if (!initial) initial = previous ? previous : current;

    if (previous && current > previous) {
        // Write the log before the new version. If the game is killed in between, the next start still
        // detects the upgrade.
        upgradeLog.RecordUpgradeFrom(*previous);
        _storage->WriteAsync(UpgradeLog::StorageName, upgradeLog);
    }
    if (VersionRecord record(current, initial); record != stored)
        _storage->WriteAsync(settings->ObjectStorageName, record);
    Log::Info(Format("Versions detected: initial - {0}, previous - {1}, current - {2}", TextOf(initial),
                     TextOf(previous), TextOf(current)));
    Publish(current, previous, std::move(upgradeLog));
}

void VersionControlManager::Publish(std::optional<Version> current, std::optional<Version> previous,
                                    UpgradeLog upgradeLog) {
    _modelPromise.Set(
        MakeHeld<VersionModel>(current, previous, std::move(upgradeLog), *_storage, *_preferences));
}

std::optional<Version> VersionControlManager::ReadCurrentVersion() const {
    std::string text = _device->AppVersion();
    std::optional<Version> version = Version::Parse(text);
    if (!version) Log::Error("Unable to parse current application version number: \"" + text + "\"");
    return FixVersionFormat(version);
}

Task<bool> VersionControlManager::CheckObjectStorage() {
    auto settings = VersionControlSettings::Instance();
    for (const std::string& name : settings->TestObjectStorageNames) {
        if (co_await _storage->ExistsAsync(name)) co_return true;
    }
    co_return false;
}

}  // namespace VersionControl
