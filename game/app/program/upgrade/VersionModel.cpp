#include "game/app/program/upgrade/VersionModel.h"

#include "engine/data/Preferences.h"
#include "game/app/storage/IEncryptedObjectStorage.h"

#include <algorithm>

namespace VersionControl {

void UpgradeLog::Describe(Description<UpgradeLog>& fields) {
    fields.Add("From", &UpgradeLog::OldestVersion).Add("Done", &UpgradeLog::FinishedSteps);
}

void UpgradeLog::RecordUpgradeFrom(const Version& previous) {
    OldestVersion = OldestVersion ? std::min(*OldestVersion, previous) : previous;
    std::erase_if(FinishedSteps, [&](const auto& step) { return step.second > previous; });
}

VersionModel::VersionModel(std::optional<Version> current, std::optional<Version> previous,
                           UpgradeLog upgradeLog, Quarro::IEncryptedObjectStorage& storage,
                           Preferences& preferences)
    : _current(current),
      _previous(previous),
      _upgradeLog(std::move(upgradeLog)),
      _storage(storage),
      _preferences(preferences) {}

bool VersionModel::NeedsStep(const std::string& step, const Version& formatVersion) const {
    return _upgradeLog.OldestVersion && *_upgradeLog.OldestVersion < formatVersion &&
           _current >= formatVersion && !_upgradeLog.FinishedSteps.contains(step);
}

void VersionModel::MarkStepDone(const std::string& step, const Version& formatVersion) {
    if (!_preferences.Save()) return;
    _upgradeLog.FinishedSteps[step] = formatVersion;
    _storage.WriteAsync(UpgradeLog::StorageName, _upgradeLog);
}

}  // namespace VersionControl
