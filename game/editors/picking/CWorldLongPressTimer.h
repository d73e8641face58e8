#pragma once

#include "game/app/RContract.h"
#include "game/app/ReactiveOperation.h"
#include "game/input/touch/CWorldTouch.h"

namespace Quarro {

// Tells a finger that is held on the world from one that taps it.
class CWorldLongPressTimer : public RContract<CWorldLongPressTimer> {
public:
    // Seconds: a press shows from about the first on, and is long enough near the second.
    static constexpr float Min = 0.1f;
    static constexpr float Max = 0.8f;

    void Follow(CWorldTouch& touch);

    // Presses count.
    Property<bool> Enabled;
    // Asked with each press whether it may become a long one. Without an answer it may not.
    ReactiveOperation<WorldTouch, bool> Trigger;
    // How much of the time is over; 1 at the end, 0 or less while nothing shows.
    Property<float> Progress;
    // Both with the touch that began it.
    Subject<WorldTouch> Started;
    Subject<WorldTouch> Success;

private:
    void Start(const WorldTouch& touch);
    void Stop();

    Subscription _asking;
    Subscription _running;
};

}  // namespace Quarro
