#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/storage/IAppVersion.h"

namespace Engine {
class Device;
class Preferences;
}  // namespace Engine
namespace Quarro {
class IEncryptedObjectStorage;
}

namespace VersionControl {

struct UpgradeLog;

// Finds out at each start which version ran last on this device, and records the current one.
class VersionControlManager {
public:
    void Construct(Quarro::IEncryptedObjectStorage& storage, Preferences& preferences, Device& device);

    AppVersionPromise& ModelPromise() { return _modelPromise; }

private:
    Task<void> DetectAppVersions();
    void Publish(std::optional<Version> current, std::optional<Version> previous, UpgradeLog upgradeLog);
    std::optional<Version> ReadCurrentVersion() const;
    // Whether the app has run on this device before, judging by its saved data.
    Task<bool> CheckObjectStorage();

    Quarro::IEncryptedObjectStorage* _storage = nullptr;
    Preferences* _preferences = nullptr;
    Device* _device = nullptr;
    AppVersionPromise _modelPromise;
    Disposables _disposables;
};

}  // namespace VersionControl
