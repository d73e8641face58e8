#pragma once

#include "game/app/program/upgrade/IUpgradeHelper.h"

namespace Quarro {

class IEncryptedObjectStorage;

// Copies the number of the first stage's artifact parts from the player's wallet to that stage's portal.
class Version391UpgradeHelper : public IUpgradeHelper {
public:
    Version391UpgradeHelper() : IUpgradeHelper("Version391UpgradeHelper", {1, 4, 1}) {}
    void Construct(IEncryptedObjectStorage& storage) { _storage = &storage; }
    Task<bool> ExecuteAsync() override;

private:
    IEncryptedObjectStorage* _storage = nullptr;
};

}  // namespace Quarro
