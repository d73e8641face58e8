#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace Engine {
class Device;
class Preferences;
}  // namespace Engine

namespace Quarro {

class IEncryptedObjectStorage;

// Spares players who saw the first video from seeing it again: the settings used to record that, now the list
// of finished videos does.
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
