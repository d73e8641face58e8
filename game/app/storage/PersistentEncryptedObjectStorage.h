#pragma once

#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/WriteQueue.h"

#include <set>

namespace Engine {
class Device;
}

namespace Quarro {

// Keeps each slot as one text file in the device's data folder, named after the slot. A kill at any moment
// leaves the old record or the new one.
class PersistentEncryptedObjectStorage : public IEncryptedObjectStorage {
public:
    void Construct(Device& device);

    Task<bool> ExistsAsync(const std::string& objectName) override;
    Promise<bool> DeleteAsync(const std::string& objectName) override;
    Task<std::vector<std::string>> ListAsync() override;

    // A name with a point in it is the file's whole name, others get ".json".
    std::string GetStorageFullPath(const std::string& storageName) const;
    std::string GetTempStorageFullPath(const std::string& storageName) const;

protected:
    void ReadRecord(const std::string& objectName, const std::string& encryptionKey,
                    const std::function<void(const Json&)>& take) override;
    Promise<bool> WriteRecord(const std::string& objectName, const std::function<Json()>& give,
                              const std::string& encryptionKey) override;

private:
    // The owner's, or else the device's id.
    const std::string& PassPhrase(const std::string& encryptionKey) const;

    Device* _device = nullptr;
    // Files that made no sense: the next write puts them aside.
    std::set<std::string> _unreadable;
    WriteQueue _writes;
    Subscription _finishing;
};

}  // namespace Quarro
