#pragma once

#include "engine/data/Description.h"
#include "game/app/storage/IAppVersion.h"

#include <map>

namespace Engine {
class Preferences;
}
namespace Quarro {
class IEncryptedObjectStorage;
}

namespace VersionControl {

// Which upgrade steps have been done on this device's saved data. Stored in a record of its own, which is
// written before the new version is recorded. If the game is killed in between, the next start still sees the
// old version and upgrades again.
struct UpgradeLog {
    static constexpr const char* StorageName = "upgrade_storage";
    static void Describe(Description<UpgradeLog>& fields);

    // Records that the data of version `previous` is being upgraded. Also forgets finished steps that
    // converted to a later version than that. The app has been downgraded since, so they must run again.
    void RecordUpgradeFrom(const Version& previous);

    // The oldest version upgraded from; none if there was never an upgrade.
    std::optional<Version> OldestVersion;
    // The finished steps by name, each with the version that it converted to.
    std::map<std::string, Version> FinishedSteps;
};

class VersionModel : public IAppVersion {
public:
    VersionModel(std::optional<Version> current, std::optional<Version> previous, UpgradeLog upgradeLog,
                 Quarro::IEncryptedObjectStorage& storage, Preferences& preferences);

    const std::optional<Version>& PreviousVersion() const override { return _previous; }
    const std::optional<Version>& CurrentVersion() const override { return _current; }
    bool IsUpgraded() const override { return _previous && _current > _previous; }
    bool NeedsStep(const std::string& step, const Version& formatVersion) const override;
    void MarkStepDone(const std::string& step, const Version& formatVersion) override;

private:
    std::optional<Version> _current;
    std::optional<Version> _previous;
    UpgradeLog _upgradeLog;
    Quarro::IEncryptedObjectStorage& _storage;
    Preferences& _preferences;
};

}  // namespace VersionControl
