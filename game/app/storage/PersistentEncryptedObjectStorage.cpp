#include "game/app/storage/PersistentEncryptedObjectStorage.h"

#include "engine/base/Log.h"
#include "engine/data/DataError.h"
#include "engine/data/SafeFile.h"
#include "engine/device/Device.h"
#include "game/app/storage/CipherUtility.h"

#include <filesystem>
#include <system_error>

namespace Quarro {

namespace {

// Returns a message for the log. `cause` mustn't quote the record: the log isn't encrypted, and one record
// holds the device's id, with which other records are encrypted.
std::string FailureMessage(const std::string& problem, const std::string& path, std::string_view cause) {
    return problem + path + ".\nException message: " + std::string(cause);
}

// Decrypts a record's text. Throws an error with the whole message for the log.
std::string DecryptText(const std::string& path, const std::string& encryptedText,
                        const std::string& passPhrase) {
    try {
        return CipherUtility::Decrypt(encryptedText, passPhrase);
    } catch (const std::exception& error) {
        throw std::runtime_error(FailureMessage("Unable to decrypt storage from file: ", path, error.what()));
    }
}

// Parses a record's text and passes the JSON to `parse`. Returns the entries that `parse` doesn't know. Like
// `DecryptText`, throws an error with the whole message for the log.
UnknownEntries Parse(const std::string& path, const std::string& text, const auto& parse) {
    try {
        return UnknownEntries::Read(Json::Parse(text), parse);
    } catch (const DataError& error) {
        // The error's own message may quote the record.
        std::string cause = error.FieldPath().empty() ? "it isn't a record of this type"
                                                      : error.FieldPath() + " cannot be read";
        throw std::runtime_error(FailureMessage("Unable to deserialize storage from file: ", path, cause));
    }
}

Promise<bool> FailedWrite() {
    Promise<bool> answer;
    answer.Set(false);
    return answer;
}

}  // namespace

PersistentEncryptedObjectStorage::~PersistentEncryptedObjectStorage() { _fileWriter.Finish(); }

void PersistentEncryptedObjectStorage::Construct(Device& device) {
    _device = &device;
    // Some records are encrypted with the device's id. `Id` saves it if it isn't on disk yet.
    _fileWriter.BeforeWriting.Subscribe([&device] { device.Id(); }).AddTo(_disposables);
    device.FinishWritesRequested.Subscribe([this] { _fileWriter.Finish(); }).AddTo(_disposables);
}

Task<bool> PersistentEncryptedObjectStorage::ExistsAsync(const std::string& objectName) {
    std::string path = GetStorageFullPath(objectName);
    auto unsavedFile = _fileWriter.FindUnsaved(path);
    co_return unsavedFile ? unsavedFile->Text.has_value() : SafeFile::Exists(path);
}

Promise<bool> PersistentEncryptedObjectStorage::DeleteAsync(const std::string& objectName) {
    std::string path = GetStorageFullPath(objectName);
    if (_hasStoppedSaving) return FailedWrite();
    _damaged.erase(path);
    _unknownEntries.erase(path);
    FileWriter::File file{path, std::nullopt, GetTempStorageFullPath(objectName)};
    // An unreadable file may be intact, so it is kept under a different name, where the next start won't read
    // it.
    file.KeepsOldFile = _unreadable.erase(path) > 0;
    return _fileWriter.Write({std::move(file)});
}

Task<std::vector<std::string>> PersistentEncryptedObjectStorage::ListAsync() {
    _fileWriter.Finish();
    std::vector<std::string> paths;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(_device->DataFolder(), error)) {
        if (entry.is_regular_file(error) && entry.path().extension() == ".json")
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

bool PersistentEncryptedObjectStorage::CanSave(const std::string& objectName) const {
    return !_hasStoppedSaving && !_unreadable.contains(GetStorageFullPath(objectName));
}

void PersistentEncryptedObjectStorage::ReadRecord(const std::string& objectName,
                                                  const std::string& encryptionKey, const Parser& parse) {
    std::string path = GetStorageFullPath(objectName), temporaryPath = GetTempStorageFullPath(objectName);
    if (auto unsavedFile = _fileWriter.FindUnsaved(path)) {
        try {
            if (unsavedFile->Text) Parse(path, unsavedFile->GetText(), parse);
        } catch (const std::exception& error) {
            Log::Error(error.what());
        }
        return;
    }
    if (!KnowsPassPhrase(encryptionKey)) return MarkUnreadable(path);
    const std::string& passPhrase = PassPhrase(encryptionKey);
    // Reads the record from `file`. Returns false if there is no such file, or if it is empty.
    auto read = [&](const std::string& file) {
        std::optional<std::string> encryptedText = SafeFile::Read(file);
        if (!encryptedText || encryptedText->empty()) return false;
        std::string text = DecryptText(file, *encryptedText, passPhrase);
        if (text.empty()) return false;
        _unknownEntries[path] = Parse(file, text, parse);
        _fileWriter.RegisterSaved(MakeFile(objectName, std::move(text), encryptionKey));
        return true;
    };
    if (SafeFile::Exists(path)) {
        try {
            read(path);
            _unreadable.erase(path);
        } catch (const std::system_error& error) {
            Log::Error(FailureMessage("Unable to read storage from file: ", path, error.what()));
            MarkUnreadable(path);
        } catch (const std::exception& error) {
            Log::Error(error.what());
            _damaged.insert(path);
        }
        return;
    }
    // If a write was interrupted just before its end, the temporary file holds the complete record.
    try {
        if (!read(temporaryPath)) return;
        std::filesystem::rename(temporaryPath, path);
        Log::Warning(path + " was missing; using the last version written");
    } catch (const std::exception&) {
        // Usually the temporary file is incomplete. That needn't be reported, as its record was never saved.
    }
}

void PersistentEncryptedObjectStorage::MarkUnreadable(const std::string& path) {
    _unreadable.insert(path);
    _hasUnreadableRecords.Set(true);
}

bool PersistentEncryptedObjectStorage::PrepareWrite(const std::string& objectName,
                                                    const std::string& encryptionKey) {
    if (!KnowsPassPhrase(encryptionKey)) MarkUnreadable(GetStorageFullPath(objectName));
    return CanSave(objectName);
}

Promise<bool> PersistentEncryptedObjectStorage::WriteRecord(const std::string& objectName,
                                                            const std::function<Json()>& makeRecord,
                                                            const std::string& encryptionKey) {
    if (!PrepareWrite(objectName, encryptionKey)) return FailedWrite();
    std::string text;
    try {
        Json record = makeRecord();
        _unknownEntries[GetStorageFullPath(objectName)].AddTo(record);
        text = record.ToText();
    } catch (const std::exception& error) {
        Log::Error("Unable to serialize value.\nException message: " + std::string(error.what()));
        return FailedWrite();
    }
    return Write(MakeFile(objectName, std::move(text), encryptionKey));
}

Promise<bool> PersistentEncryptedObjectStorage::WriteLazily(const std::string& objectName,
                                                            std::function<Json()> makeRecord) {
    if (!PrepareWrite(objectName, {})) return FailedWrite();
    auto makeText = [makeRecord = std::move(makeRecord),
                     unknown = _unknownEntries[GetStorageFullPath(objectName)]] {
        Json record = makeRecord();
        unknown.AddTo(record);
        return record.ToText();
    };
    return Write(MakeFile(objectName, std::move(makeText), {}));
}

Promise<bool> PersistentEncryptedObjectStorage::Write(FileWriter::File file) {
    file.KeepsOldFile = _damaged.erase(file.Path) > 0;
    return _fileWriter.Write({std::move(file)});
}

FileWriter::File PersistentEncryptedObjectStorage::MakeFile(const std::string& objectName,
                                                            FileWriter::File::Content text,
                                                            const std::string& encryptionKey) const {
    auto encrypt = [passPhrase = PassPhrase(encryptionKey)](const std::string& text) {
        return CipherUtility::Encrypt(text, passPhrase);
    };
    return {GetStorageFullPath(objectName), std::move(text), GetTempStorageFullPath(objectName),
            std::move(encrypt)};
}

const std::string& PersistentEncryptedObjectStorage::PassPhrase(const std::string& encryptionKey) const {
    return encryptionKey.empty() ? _device->Id() : encryptionKey;
}

bool PersistentEncryptedObjectStorage::KnowsPassPhrase(const std::string& encryptionKey) const {
    return !encryptionKey.empty() || _device->IsIdPermanent();
}

}  // namespace Quarro
