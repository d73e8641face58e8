/*
 * Runs one pass in three stages: tick subscribers, due actions, queued deliveries. Work that one
 * stage adds for a later one is therefore handled in the same pass. Both lists are walked by index
 * and tidied only after their loops, because callbacks may append to them.
 */
#include "game/app/RManualScheduler.h"

#include "engine/base/Log.h"
#include "engine/flow/Clocks.h"

#include <algorithm>

namespace Corvane::Pure {

void RManualScheduler::Dispatch() {
    _tick.Next();
    RunDueActions();
    RunQueuedDeliveries();
}

double RManualScheduler::Now() const { return Clocks::Current().Now(TimeKind::Real); }

void RManualScheduler::Schedule(double delaySeconds, std::function<void()> action) {
    // A negative delay counts as zero: at time 10, a delay of -2 is due at 10.
    _actions.push_back({Now() + std::max(delaySeconds, 0.0), std::move(action)});
}

void RManualScheduler::Queue(Held<Link> receiver, void (*deliver)(Link& receiver)) {
    _queue.push_back({std::move(receiver), deliver});
}

void RManualScheduler::RunDueActions() {
    if (_actions.empty()) return;
    const double now = Now();
    // By index: an action may add others.
    for (std::size_t i = 0; i < _actions.size(); ++i) {
        if (_actions[i].DueTime > now) continue;
        // Moved out before the call, since an action that schedules another may reallocate
        // `_actions`. The null left behind marks the entry for removal below.
        std::function<void()> action = std::exchange(_actions[i].Run, nullptr);
        try {
            action();
        } catch (...) {
            Log::Exception(_name, std::current_exception());
        }
    }
    std::erase_if(_actions, [](const Action& action) { return !action.Run; });
}

void RManualScheduler::RunQueuedDeliveries() {
    for (std::size_t i = 0; i < _queue.size(); ++i) {
        Delivery delivery = std::move(_queue[i]);
        // A receiver that was cut while it waited gets nothing.
        if (delivery.Receiver->IsCut()) continue;
        try {
            delivery.Deliver(*delivery.Receiver);
        } catch (...) {
            Log::Exception(_name, std::current_exception());
        }
    }
    _queue.clear();
}

}  // namespace Corvane::Pure
