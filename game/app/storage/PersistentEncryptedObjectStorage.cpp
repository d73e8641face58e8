#include "game/app/storage/PersistentEncryptedObjectStorage.h"

#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"
#include "engine/device/Device.h"
#include "game/app/storage/CipherUtility.h"

#include <filesystem>

namespace Quarro {

namespace {

// Never with the record's text: the log is a plain file, and records hold what locks other records.
std::string Failure(const std::string& what, const std::string& path, std::string_view cause) {
    return what + path + ".\nException message: " + std::string(cause);
}

// Hands over the record in a file; false if there is none. Throws an error with the whole message for the
// log.
bool ReadFile(const std::string& path, const std::string& passPhrase,
              const std::function<void(const Json&)>& take) {
    std::optional<std::string> enciphered;
    try {
        enciphered = SafeFile::Read(path);
    } catch (const std::exception& error) {
        throw std::runtime_error(Failure("Unable to read storage from file: ", path, error.what()));
    }
    if (!enciphered || enciphered->empty()) return false;
    std::string text;
    try {
        text = CipherUtility::Decrypt(*enciphered, passPhrase);
    } catch (const std::exception& error) {
        throw std::runtime_error(Failure("Unable to decrypt storage from file: ", path, error.what()));
    }
    if (text.empty()) return false;
    try {
        take(Json::Parse(text));
    } catch (const DataError& error) {
        // The reason may quote the record.
        std::string cause =
            error.Field().empty() ? "it is no such record" : error.Field() + " cannot be read";
        throw std::runtime_error(Failure("Unable to deserialize storage from file: ", path, cause));
    }
    return true;
}

// Runs on a worker.
bool WriteFile(const std::string& text, const std::string& passPhrase, const std::string& path,
               const std::string& temporary, bool putOldAside) {
    std::string enciphered;
    try {
        enciphered = CipherUtility::Encrypt(text, passPhrase);
    } catch (const std::exception& error) {
        Log::Error("Unable to encrypt value.\nException message: " + std::string(error.what()));
        return false;
    }
    try {
        if (putOldAside && SafeFile::Exists(path)) SafeFile::KeepAside(path);
        SafeFile::Write(path, enciphered, temporary);
        return true;
    } catch (const std::exception& error) {
        Log::Error(
            Failure("Unable to write storage to file. Paths: ", temporary + " -> " + path, error.what()));
        return false;
    }
}

}  // namespace

void PersistentEncryptedObjectStorage::Construct(Device& device) {
    _device = &device;
    _finishing = device.FinishWrites.Subscribe([this] { _writes.FinishAll(); });
}

Task<bool> PersistentEncryptedObjectStorage::ExistsAsync(const std::string& objectName) {
    std::string path = GetStorageFullPath(objectName);
    _writes.Finish(path);
    co_return SafeFile::Exists(path);
}

Promise<bool> PersistentEncryptedObjectStorage::DeleteAsync(const std::string& objectName) {
    std::string path = GetStorageFullPath(objectName);
    _unreadable.erase(path);
    return _writes.Add(path, [path, temporary = GetTempStorageFullPath(objectName)] {
        try {
            // The temporary one first, or it would be taken for the record.
            SafeFile::Remove(temporary);
            SafeFile::Remove(path);
        } catch (const std::exception& error) {
            Log::Error(Failure("Unable to delete storage file: ", path, error.what()));
        }
        return true;
    });
}

Task<std::vector<std::string>> PersistentEncryptedObjectStorage::ListAsync() {
    _writes.FinishAll();
    std::vector<std::string> paths;
    std::error_code failure;
    for (const auto& entry : std::filesystem::directory_iterator(_device->DataFolder(), failure)) {
        if (entry.is_regular_file() && entry.path().extension() == ".json")
            paths.push_back(entry.path().string());
    }
    co_return paths;
}

std::string PersistentEncryptedObjectStorage::GetStorageFullPath(const std::string& storageName) const {
    bool isWholeName = storageName.find('.') != std::string::npos;
    return _device->DataFolder() + "/" + storageName + (isWholeName ? "" : ".json");
}

std::string PersistentEncryptedObjectStorage::GetTempStorageFullPath(const std::string& storageName) const {
    return _device->DataFolder() + "/" + storageName + "_temp.json";
}

void PersistentEncryptedObjectStorage::ReadRecord(const std::string& objectName,
                                                  const std::string& encryptionKey,
                                                  const std::function<void(const Json&)>& take) {
    std::string path = GetStorageFullPath(objectName);
    _writes.Finish(path);
    const std::string& passPhrase = PassPhrase(encryptionKey);
    if (SafeFile::Exists(path)) {
        try {
            ReadFile(path, passPhrase, take);
        } catch (const std::exception& error) {
            Log::Error(error.what());
            _unreadable.insert(path);
        }
        return;
    }
    // A write that was cut off just before its end left the whole record here. Cut off earlier, it is none,
    // and nobody needs to hear of it.
    std::string temporary = GetTempStorageFullPath(objectName);
    try {
        if (!ReadFile(temporary, passPhrase, take)) return;
        std::filesystem::rename(temporary, path);
        Log::Warning(path + " was missing; took what was last written");
    } catch (const std::exception&) {
    }
}

Promise<bool> PersistentEncryptedObjectStorage::WriteRecord(const std::string& objectName,
                                                            const std::function<Json()>& give,
                                                            const std::string& encryptionKey) {
    std::string path = GetStorageFullPath(objectName);
    std::string text;
    try {
        text = give().Write();
    } catch (const std::exception& error) {
        Log::Error("Unable to serialize value.\nException message: " + std::string(error.what()));
        Promise<bool> failed;
        failed.Set(false);
        return failed;
    }
    return _writes.Add(
        path, [text = std::move(text), passPhrase = PassPhrase(encryptionKey), path,
               temporary = GetTempStorageFullPath(objectName), putOldAside = _unreadable.erase(path) > 0] {
            return WriteFile(text, passPhrase, path, temporary, putOldAside);
        });
}

const std::string& PersistentEncryptedObjectStorage::PassPhrase(const std::string& encryptionKey) const {
    return encryptionKey.empty() ? _device->Id() : encryptionKey;
}

}  // namespace Quarro
