#pragma once

#include "game/app/storage/PersistentEncryptedObjectStorage.h"

namespace Quarro {

// Keeps drafts: work in progress, such as a level being edited. Drafts can be large and change all the time,
// so they have their own writer, which never holds up the player's records. They also leave some disk space
// free for those records.
class DraftStorage : public PersistentEncryptedObjectStorage {
public:
    DraftStorage() : PersistentEncryptedObjectStorage(MinFreeBytes) { _lastSaveResult.Set(true); }

    // The promise says whether the draft is on disk. `draft` is turned into text later, usually on a
    // different thread, so it mustn't change any more.
    template <class Draft>
    Promise<bool> SaveDraftAsync(const std::string& objectName, std::shared_ptr<const Draft> draft) {
        return _lastSaveResult =
                   WriteLazily(objectName, [draft = std::move(draft)] { return ToJson(*draft); });
    }
    // The result of the last `SaveDraftAsync`; true before the first.
    const Promise<bool>& LastSaveResult() const { return _lastSaveResult; }

private:
    // The disk space to leave free, in bytes: several times the size of all of a player's records.
    static constexpr std::uintmax_t MinFreeBytes = 256 * 1024;

    Promise<bool> _lastSaveResult;
};

}  // namespace Quarro
