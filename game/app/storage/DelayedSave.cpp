/*
 * The first request after a write starts one waiting task, and later requests only move the due
 * time, which that task reads again whenever it wakes. `_isUnsaved` tells whether such a wait is
 * pending.
 */
#include "game/app/storage/DelayedSave.h"

#include "engine/device/Device.h"
#include "engine/flow/Clocks.h"

#include <algorithm>

namespace Quarro {

DelayedSave::DelayedSave(Device& device, Save save, double quietSeconds)
    : _save(std::move(save)), _quietSeconds(quietSeconds) {
    // Nothing is unsaved yet, so `SaveNow` returns this until the first write.
    _lastSaveResult.Set(true);
    _saveRequestSubscription = device.SaveRequested.Subscribe([this] { SaveNow(); });
}

void DelayedSave::Request() {
    double now = Clocks::Current().Now(TimeKind::Real);
    bool isFirstChange = !std::exchange(_isUnsaved, true);
    if (isFirstChange) _latestDueTime = now + 2 * _quietSeconds;
    // With 2 quiet seconds, requests at 0, 1.5 and 3 seconds make the write due at 2, 3.5 and 4,
    // not 5.
    _dueTime = std::min(now + _quietSeconds, _latestDueTime);
    if (isFirstChange) _waitTask = KeepRunning(WaitAndSave(), "saving");
}

void DelayedSave::Cancel() {
    _isUnsaved = false;
    _waitTask.Dispose();
}

Promise<bool> DelayedSave::SaveNow() {
    if (!std::exchange(_isUnsaved, false)) return _lastSaveResult;
    _waitTask.Dispose();
    return _lastSaveResult = _save();
}

Task<void> DelayedSave::WaitAndSave() {
    auto secondsLeft = [this] { return _dueTime - Clocks::Current().Now(TimeKind::Real); };
    // Changes made during the delay postpone the write, so check again.
    while (secondsLeft() > 0) co_await Delay(secondsLeft(), TimeKind::Real);
    SaveNow();
}

}  // namespace Quarro
