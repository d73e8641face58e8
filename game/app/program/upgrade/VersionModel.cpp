#include "game/app/program/upgrade/VersionModel.h"

#include "engine/data/Preferences.h"
#include "game/app/storage/IEncryptedObjectStorage.h"

#include <algorithm>

namespace VersionControl {

void UpgradeLog::Describe(Description<UpgradeLog>& fields) {
    fields.Add("From", &UpgradeLog::OldestVersion).Add("Done", &UpgradeLog::FinishedSteps);
}

void UpgradeLog::BeginFrom(const Version& previous) {
    OldestVersion = OldestVersion ? std::min(*OldestVersion, previous) : previous;
    std::erase_if(FinishedSteps, [&](const auto& step) { return step.second > previous; });
}

VersionModel::VersionModel(std::optional<Version> current, std::optional<Version> previous,
                           UpgradeLog upgrades, Quarro::IEncryptedObjectStorage& storage,
                           Preferences& preferences)
    : _current(current),
      _previous(previous),
      _upgrades(std::move(upgrades)),
      _storage(storage),
      _preferences(preferences) {}

bool VersionModel::NeedsStep(const std::string& step, const Version& formatVersion) const {
    return _upgrades.OldestVersion && *_upgrades.OldestVersion < formatVersion && _current >= formatVersion &&
           !_upgrades.FinishedSteps.contains(step);
}

void VersionModel::SetDone(const std::string& step, const Version& formatVersion) {
    if (!_preferences.Save()) return;
    _upgrades.FinishedSteps[step] = formatVersion;
    _storage.WriteAsync(UpgradeLog::StorageName, _upgrades);
}

}  // namespace VersionControl
