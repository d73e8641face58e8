#pragma once

#include "engine/flow/Disposables.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/LaterEntries.h"
#include "game/app/storage/RecordFiles.h"

#include <map>
#include <set>

namespace Engine {
class Device;
}

namespace Quarro {

// Keeps each slot as one text file in the device's data folder, named after the slot. A kill at any moment
// leaves the old record or the new one.
class PersistentEncryptedObjectStorage : public IEncryptedObjectStorage {
public:
    // After something was refused, in real time.
    static constexpr double SecondsBetweenTries = 10;

    ~PersistentEncryptedObjectStorage();
    void Construct(Device& device);

    Task<bool> ExistsAsync(const std::string& objectName) override;
    Promise<bool> DeleteAsync(const std::string& objectName) override;
    Task<std::vector<std::string>> ListAsync() override;

    ReadOnlyProperty<bool> IsRefused() const override { return _isRefused; }
    ReadOnlyProperty<bool> IsUnreadable() const override { return _isUnreadable; }
    bool IsKept(const std::string& objectName) const override;
    void KeepNothing() override { _keepsNothing = true; }

    // A name with a point in it is the file's whole name, others get ".json".
    std::string GetStorageFullPath(const std::string& storageName) const;
    std::string GetTempStorageFullPath(const std::string& storageName) const;

protected:
    void ReadRecord(const std::string& objectName, const std::string& encryptionKey,
                    const Take& take) override;
    Promise<bool> WriteRecord(const std::string& objectName, const std::function<Json()>& give,
                              const std::string& encryptionKey) override;

private:
    // The owner's, or else the device's id.
    const std::string& PassPhrase(const std::string& encryptionKey) const;
    bool CanUnlock(const std::string& encryptionKey) const;
    void LeaveAlone(const std::string& path);

    Promise<bool> Save(RecordFiles::Record record, bool isOldDamaged);
    Task<> SaveAsync(std::string path, std::uint64_t change, Promise<bool> answer);
    Task<> TryAgain();
    // Here and now.
    void SaveAll();

    Device* _device = nullptr;
    // Workers may still be busy with them when this ends.
    std::shared_ptr<RecordFiles> _files = std::make_shared<RecordFiles>();
    // By the records' paths.
    std::map<std::string, LaterEntries> _laterEntries;
    // Files that made no sense: the next write puts them aside.
    std::set<std::string> _damaged;
    // Files that can't be read, and may be good.
    std::set<std::string> _unreadable;
    bool _keepsNothing = false;
    bool _isTryingAgain = false;
    Property<bool> _isRefused;
    Property<bool> _isUnreadable;
    Disposables _disposables;
};

}  // namespace Quarro
