#pragma once

#include "game/app/storage/PersistentEncryptedObjectStorage.h"

namespace Quarro {

// Keeps what somebody is making and hasn't saved, such as a level. It can be large and changes all the time,
// so what players own never waits for it: it has a writer of its own, and leaves room on the disk.
class WorkStorage : public PersistentEncryptedObjectStorage {
public:
    WorkStorage() : PersistentEncryptedObjectStorage(LeftFree) { _lastKept.Set(true); }

    // Answers as `WriteAsync` does. Nobody may change the work any more.
    template <class Work>
    Promise<bool> KeepAsync(const std::string& objectName, std::shared_ptr<const Work> work) {
        return _lastKept = WriteLater(objectName, [work = std::move(work)] { return ToJson(*work); });
    }
    // What it has answered for the newest work.
    const Promise<bool>& LastKept() const { return _lastKept; }

private:
    // Bytes: several times what all records of a player take.
    static constexpr std::uintmax_t LeftFree = 256 * 1024;

    Promise<bool> _lastKept;
};

}  // namespace Quarro
