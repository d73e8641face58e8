#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <functional>

namespace Engine {
class Device;
}

namespace Quarro {

// Writes a record once it hasn't changed for `quietSeconds`, so that a burst of changes causes only one
// write. If the changes go on, the record is written twice that long after the first of them. Pending changes
// are also written when the game goes to the background, and on destruction.
class DelayedSave {
public:
    static constexpr double DefaultQuietSeconds = 2;

    // Writes the record. The promise says whether it is on disk.
    using Save = std::function<Promise<bool>()>;

    DelayedSave(Device& device, Save save, double quietSeconds = DefaultQuietSeconds);
    ~DelayedSave() { SaveNow(); }

    // Call this when the record has changed.
    void Request();
    // Drops the pending write.
    void Cancel();
    // Writes at once if anything is unsaved. Returns the result of the last write.
    Promise<bool> SaveNow();

private:
    Task<void> WaitAndSave();

    Save _save;
    Promise<bool> _lastSaveResult;
    double _quietSeconds;
    bool _isUnsaved = false;
    // When the write is due, and the latest time that later changes can postpone it to. In real seconds.
    double _dueTime = 0;
    double _latestDueTime = 0;
    Subscription _waitTask;
    Subscription _saveRequestSubscription;
};

}  // namespace Quarro
