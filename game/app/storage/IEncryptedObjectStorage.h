#pragma once

#include "engine/data/Describe.h"
#include "engine/flow/Promise.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <concepts>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace Quarro {

// The player's records: encrypted JSON, each in a slot named `objectName`. Without an `encryptionKey`, a
// record is encrypted with the device's id. Nothing here throws: errors are logged, and the default or false
// is returned. Main thread only.
//
// Entries that a later version has written, and that this one doesn't know, stay in the record.
//
// A record can have any type that the fields of assets can have (see `FieldKind`). To read a type that can't
// be moved, wrap it in a `std::unique_ptr`.
class IEncryptedObjectStorage {
public:
    virtual ~IEncryptedObjectStorage() = default;

    virtual Task<bool> ExistsAsync(const std::string& objectName) = 0;

    // Returns the record, or the default if the record is missing, damaged or unreadable. The file is read
    // before the call returns. A stored null gives an empty `T`, not the default.
    template <class T>
    Task<T> ReadAsync(std::string objectName, std::string encryptionKey = {}) {
        return ReadAsync<T>(
            std::move(objectName), [] { return T{}; }, std::move(encryptionKey));
    }
    template <class T>
    Task<T> ReadAsync(std::string objectName, T def, std::string encryptionKey = {}) {
        std::optional<T> record = Read<T>(objectName, encryptionKey);
        co_return record ? std::move(*record) : std::move(def);
    }
    // Only calls `defGetter` if the default is needed.
    template <class T, std::invocable Getter>
    Task<T> ReadAsync(std::string objectName, Getter defGetter, std::string encryptionKey = {}) {
        std::optional<T> record = Read<T>(objectName, encryptionKey);
        co_return record ? std::move(*record) : T(defGetter());
    }

    // Saves the record as it is now. From then on, `ReadAsync` returns the new content. Some frames later,
    // the promise says whether the record is on disk.
    //
    // There is no need to wait for the promise. Failed writes are retried after a while, with the next write,
    // and when the game goes to the background or ends. If the disk is too full for all pending records, none
    // of them is replaced, so that a purchase is never saved without its payment.
    template <class T>
    Promise<bool> WriteAsync(const std::string& objectName, const T& obj,
                             const std::string& encryptionKey = {}) {
        return WriteRecord(
            objectName, [&] { return ToJson(obj); }, encryptionKey);
    }

    // Deletes the record. The promise says whether that has reached the disk. A missing slot isn't an error.
    // An unreadable record is moved aside.
    virtual Promise<bool> DeleteAsync(const std::string& objectName) = 0;
    // Full paths of all ".json" files in the storage's folder, even of those that aren't slots.
    virtual Task<std::vector<std::string>> ListAsync() = 0;

    // Whether a write has failed and hasn't succeeded since.
    virtual ReadOnlyProperty<bool> HasFailedWrites() const = 0;
    // True once reading has failed for a record that may still be intact. Such a record isn't overwritten
    // until a later read succeeds, so changes to it aren't saved.
    virtual ReadOnlyProperty<bool> HasUnreadableRecords() const = 0;
    // Whether changes to this record are saved. False if the record couldn't be read but may still be intact.
    // Always false after `StopSaving`.
    virtual bool CanSave(const std::string& objectName) const = 0;
    // Makes all later writes and deletions fail.
    virtual void StopSaving() = 0;

protected:
    using Parser = std::function<void(const Json& record, FieldContext&& context)>;

    // Passes the slot's content to `parse`, if there is any. If `parse` throws, it may be called again.
    virtual void ReadRecord(const std::string& objectName, const std::string& encryptionKey,
                            const Parser& parse) = 0;
    virtual Promise<bool> WriteRecord(const std::string& objectName, const std::function<Json()>& makeRecord,
                                      const std::string& encryptionKey) = 0;

private:
    template <class T>
    std::optional<T> Read(const std::string& objectName, const std::string& encryptionKey) {
        std::optional<T> record;
        ReadRecord(objectName, encryptionKey, [&record](const Json& json, FieldContext&& context) {
            record.emplace(json.IsNull() ? T{} : FromJson<T>(json, std::move(context)));
        });
        return record;
    }
};

}  // namespace Quarro
