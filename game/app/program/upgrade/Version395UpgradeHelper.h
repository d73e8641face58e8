#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace Engine {
class Device;
class Preferences;
}  // namespace Engine

namespace Quarro {

class IEncryptedObjectStorage;

// Adds the intro video to the finished videos of players who have seen it, so that it isn't shown again.
// Older versions noted in the settings that it had been shown.
class Version395UpgradeHelper : public IUpgradeHelper {
public:
    Version395UpgradeHelper() : IUpgradeHelper("Version395UpgradeHelper", {1, 4, 1}) {}
    void Construct(IEncryptedObjectStorage& storage, Preferences& preferences, Device& device);
    Task<bool> ExecuteAsync() override;

private:
    IEncryptedObjectStorage* _storage = nullptr;
    Preferences* _preferences = nullptr;
    Device* _device = nullptr;
};

}  // namespace Quarro
