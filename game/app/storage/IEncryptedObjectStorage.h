#pragma once

#include "engine/data/Describe.h"
#include "engine/flow/Promise.h"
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

    // Takes the record as it is now and answers whether the disk has it, some frames later. Writes reach the
    // disk in the order of the calls, and reads see them at once. Nobody needs to wait for the answer.
    template <class T>
    Promise<bool> WriteAsync(const std::string& objectName, const T& obj,
                             const std::string& encryptionKey = {}) {
        return WriteRecord(
            objectName, [&] { return ToJson(obj); }, encryptionKey);
    }

    // Always true; a slot that does not exist is no error.
    virtual Promise<bool> DeleteAsync(const std::string& objectName) = 0;
    // Full paths of all slots, and of whatever else is stored beside them as ".json".
    virtual Task<std::vector<std::string>> ListAsync() = 0;

protected:
    // Hands over the slot's content, if there is any. `take` may throw.
    virtual void ReadRecord(const std::string& objectName, const std::string& encryptionKey,
                            const std::function<void(const Json&)>& take) = 0;
    virtual Promise<bool> WriteRecord(const std::string& objectName, const std::function<Json()>& give,
                                      const std::string& encryptionKey) = 0;

private:
    template <class T>
    std::optional<T> Read(const std::string& objectName, const std::string& encryptionKey) {
        std::optional<T> record;
        ReadRecord(objectName, encryptionKey,
                   [&record](const Json& json) { record.emplace(json.IsNull() ? T{} : FromJson<T>(json)); });
        return record;
    }
};

}  // namespace Quarro
