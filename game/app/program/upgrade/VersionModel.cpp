#include "game/app/program/upgrade/VersionModel.h"

#include "engine/data/Preferences.h"
#include "game/app/storage/IEncryptedObjectStorage.h"

#include <algorithm>

namespace VersionControl {

void UpgradeLog::Describe(Description<UpgradeLog>& fields) {
    fields.Add("From", &UpgradeLog::From).Add("Done", &UpgradeLog::Done);
}

void UpgradeLog::BeginFrom(const Version& previous) {
    From = From ? std::min(*From, previous) : previous;
    std::erase_if(Done, [&](const auto& step) { return step.second > previous; });
}

VersionModel::VersionModel(std::optional<Version> current, std::optional<Version> previous,
                           UpgradeLog upgrades, Quarro::IEncryptedObjectStorage& storage,
                           Preferences& preferences)
    : _current(current),
      _previous(previous),
      _upgrades(std::move(upgrades)),
      _storage(storage),
      _preferences(preferences) {}

bool VersionModel::NeedsStep(const std::string& step, const Version& edge) const {
    return _upgrades.From && *_upgrades.From < edge && _current >= edge && !_upgrades.Done.contains(step);
}

void VersionModel::SetDone(const std::string& step, const Version& edge) {
    if (!_preferences.Save()) return;
    _upgrades.Done[step] = edge;
    _storage.WriteAsync(UpgradeLog::StorageName, _upgrades);
}

}  // namespace VersionControl
