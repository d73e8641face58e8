#include "game/app/storage/DelayedSave.h"

#include "engine/device/Device.h"
#include "engine/flow/Clocks.h"

#include <algorithm>

namespace Quarro {

DelayedSave::DelayedSave(Device& device, Save save, double quietSeconds)
    : _save(std::move(save)), _quietSeconds(quietSeconds) {
    _lastSave.Set(true);
    _onSaveRequested = device.SaveRequested.Subscribe([this] { SaveNow(); });
}

void DelayedSave::Request() {
    double now = Clocks::Current().Now(TimeKind::Real);
    bool isFirst = !std::exchange(_isUnsaved, true);
    if (isFirst) _latestDue = now + 2 * _quietSeconds;
    _due = std::min(now + _quietSeconds, _latestDue);
    if (isFirst) _waiting = KeepRunning(WaitAndSave(), "saving");
}

void DelayedSave::Cancel() {
    _isUnsaved = false;
    _waiting.Dispose();
}

Promise<bool> DelayedSave::SaveNow() {
    if (!std::exchange(_isUnsaved, false)) return _lastSave;
    _waiting.Dispose();
    return _lastSave = _save();
}

Task<void> DelayedSave::WaitAndSave() {
    auto left = [this] { return _due - Clocks::Current().Now(TimeKind::Real); };
    // Changes made during the delay postpone the write, so check again.
    while (left() > 0) co_await Delay(left(), TimeKind::Real);
    SaveNow();
}

}  // namespace Quarro
