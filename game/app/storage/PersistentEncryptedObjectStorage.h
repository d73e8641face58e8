#pragma once

#include "engine/data/FileWriter.h"
#include "engine/flow/Disposables.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/app/storage/UnknownEntries.h"

#include <map>
#include <set>

namespace Engine {
class Device;
}

namespace Quarro {

// Keeps each slot as one text file in the device's data folder, named after the slot. Even if the game is
// killed while writing, the file holds either the old record or the new one.
class PersistentEncryptedObjectStorage : public IEncryptedObjectStorage {
public:
    PersistentEncryptedObjectStorage() = default;
    ~PersistentEncryptedObjectStorage();
    void Construct(Device& device);

    Task<bool> ExistsAsync(const std::string& objectName) override;
    Promise<bool> DeleteAsync(const std::string& objectName) override;
    Task<std::vector<std::string>> ListAsync() override;

    ReadOnlyProperty<bool> HasFailedWrites() const override { return _fileWriter.HasFailedWrites(); }
    ReadOnlyProperty<bool> HasUnreadableRecords() const override { return _hasUnreadableRecords; }
    bool CanSave(const std::string& objectName) const override;
    void StopSaving() override { _hasStoppedSaving = true; }

    // The slot's file. A name with a dot in it is the complete file name; others get ".json".
    std::string GetStorageFullPath(const std::string& storageName) const;
    // The temporary file that is written first.
    std::string GetTempStorageFullPath(const std::string& storageName) const;

protected:
    // `minFreeBytes` is the disk space to leave free.
    explicit PersistentEncryptedObjectStorage(std::uintmax_t minFreeBytes)
        : _fileWriter(FileWriter::FailurePolicy::Retry, minFreeBytes) {}

    void ReadRecord(const std::string& objectName, const std::string& encryptionKey,
                    const Parser& parse) override;
    Promise<bool> WriteRecord(const std::string& objectName, const std::function<Json()>& makeRecord,
                              const std::string& encryptionKey) override;

    // Like `WriteRecord`, but only calls `makeRecord` when the text is needed: perhaps several times, on a
    // worker or on the main thread.
    Promise<bool> WriteLazily(const std::string& objectName, std::function<Json()> makeRecord);

private:
    // The record's own pass phrase, or else the device's id.
    const std::string& PassPhrase(const std::string& encryptionKey) const;
    bool KnowsPassPhrase(const std::string& encryptionKey) const;
    void MarkUnreadable(const std::string& path);
    // Returns whether the record may be written. Marks it as unreadable if its pass phrase isn't known.
    bool PrepareWrite(const std::string& objectName, const std::string& encryptionKey);

    FileWriter::File MakeFile(const std::string& objectName, FileWriter::File::Content text,
                              const std::string& encryptionKey) const;
    Promise<bool> Write(FileWriter::File file);

    Device* _device = nullptr;
    FileWriter _fileWriter;
    // By the record's path: entries that a newer version of the game has written and this one doesn't know.
    // Each write puts them back into the record, so that they aren't lost.
    std::map<std::string, UnknownEntries> _unknownEntries;
    // Damaged files: the next write moves them aside.
    std::set<std::string> _damaged;
    // Files that can't be read, but may be intact.
    std::set<std::string> _unreadable;
    bool _hasStoppedSaving = false;
    Property<bool> _hasUnreadableRecords;
    Disposables _disposables;
};

}  // namespace Quarro
