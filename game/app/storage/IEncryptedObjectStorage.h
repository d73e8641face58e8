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

// The player's records, one JSON text in each named slot, enciphered. Without a pass phrase of its own a
// record is locked with the device's id. Nothing here throws: what goes wrong is logged and answered with the
// default or with false. Main thread only.
//
// Entries that a later version has written, and that this one knows nothing of, stay in the record.
//
// A record may be any type that can be a field; one that cannot be moved goes as a `std::unique_ptr`.
class IEncryptedObjectStorage {
public:
    virtual ~IEncryptedObjectStorage() = default;

    virtual Task<bool> ExistsAsync(const std::string& objectName) = 0;

    // The record, read before the call returns; the default if there is none or it makes no sense. A stored
    // null is an empty record, not the default.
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
    // Asks for the default only if it is needed.
    template <class T, std::invocable Getter>
    Task<T> ReadAsync(std::string objectName, Getter defGetter, std::string encryptionKey = {}) {
        std::optional<T> record = Read<T>(objectName, encryptionKey);
        co_return record ? std::move(*record) : T(defGetter());
    }

    // Takes the record as it is now and answers whether the disk has it, some frames later. Reads see it at
    // once. Nobody needs to wait for the answer: what the disk refuses is tried again, after a while, with
    // the next write, when the game is put away and in the end. All that waits reaches the disk together.
    template <class T>
    Promise<bool> WriteAsync(const std::string& objectName, const T& obj,
                             const std::string& encryptionKey = {}) {
        return WriteRecord(
            objectName, [&] { return ToJson(obj); }, encryptionKey);
    }

    // Answers likewise. A slot that does not exist is no error. A record that can't be read is put aside.
    virtual Promise<bool> DeleteAsync(const std::string& objectName) = 0;
    // Full paths of all slots, and of whatever else is stored beside them as ".json".
    virtual Task<std::vector<std::string>> ListAsync() = 0;

    // The disk refuses something, and has not taken it yet.
    virtual ReadOnlyProperty<bool> IsRefused() const = 0;
    // A record is there and can't be read just now. Nobody writes over it, so what belongs there isn't kept
    // in this run.
    virtual ReadOnlyProperty<bool> IsUnreadable() const = 0;
    // False for such a record.
    virtual bool IsKept(const std::string& objectName) const = 0;
    // From now on the disk stays as it is.
    virtual void KeepNothing() = 0;

protected:
    using Take = std::function<void(const Json& record, FieldContext&& context)>;

    // Hands over the slot's content, if there is any. `take` may throw, and is then perhaps asked again.
    virtual void ReadRecord(const std::string& objectName, const std::string& encryptionKey,
                            const Take& take) = 0;
    virtual Promise<bool> WriteRecord(const std::string& objectName, const std::function<Json()>& give,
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
