#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

#include <functional>

namespace Engine {
class Device;
}

namespace Quarro {

// Writes a record a little after it has changed, so that a burst of changes is one write: some seconds after
// the last change, but at the latest twice as long after the first. What still waits is written when the game
// is put away, and when this ends.
class DelayedSave {
public:
    static constexpr double QuietSeconds = 2;

    // Answers whether the disk has the record.
    using Save = std::function<Promise<bool>()>;

    DelayedSave(Device& device, Save save, double quietSeconds = QuietSeconds);
    ~DelayedSave() { SaveNow(); }

    // The record has changed.
    void Request();
    // It isn't wanted any more.
    void Forget();
    // Only if there is something unsaved. Answers for the last write.
    Promise<bool> SaveNow();

private:
    Task<void> WaitAndSave();

    Save _save;
    Promise<bool> _isWritten;
    double _quietSeconds;
    bool _isUnsaved = false;
    // In real time.
    double _due = 0;
    double _latest = 0;
    Subscription _waiting;
    Subscription _asking;
};

}  // namespace Quarro
