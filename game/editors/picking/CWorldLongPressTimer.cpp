/*
 * Turns a touch's long-press signals into a timed press that needs the consent of `Trigger` and
 * then advances with each frame.
 */
#include "game/editors/picking/CWorldLongPressTimer.h"

#include "engine/flow/Clocks.h"
#include "engine/flow/Operators.h"

namespace Quarro {

void CWorldLongPressTimer::Follow(CWorldTouch& touch) {
    UntilDisposed.Add(touch.OnStartLongPress.Subscribe([this](const WorldTouch& pressed) {
        if (!Enabled.Value()) return;
        _asking = Trigger.Execute(pressed).Subscribe([this, pressed](bool mayStart) {
            if (mayStart) Start(pressed);
        });
    }));
    UntilDisposed.Add(touch.OnStopLongPress.Subscribe([this] { Stop(); }));
}

void CWorldLongPressTimer::Start(const WorldTouch& touch) {
    Started.Next(touch);
    _running = EveryFrame().Subscribe([this, touch, seconds = 0.0f]() mutable {
        seconds += Clocks::Current().Delta();
        // Progress passes 0 at 0.05 seconds and reaches 1 at 0.75.
        float progress = (seconds - Min + 0.05f) / (Max - Min);
        Progress.Set(progress);
        if (progress < 1) return;
        Stop();
        Success.Next(touch);
    });
}

void CWorldLongPressTimer::Stop() {
    // Drops an unanswered question too, so a late answer can't start a press after the touch has
    // ended.
    _asking.Dispose();
    _running.Dispose();
    Progress.Set(0);
}

}  // namespace Quarro
