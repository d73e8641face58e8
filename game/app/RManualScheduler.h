#pragma once

#include "engine/flow/Scheduler.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

#include <vector>

namespace Corvane::Pure {

// One pass of the game's loop. Subscribe to it to run code every frame or physics step. `ObserveOn` delays a
// stream's values until the pass runs: `speed | ObserveOn(App::PostFixedScheduler())`.
class RManualScheduler final : public Scheduler {
public:
    // The name is logged with failures of actions and queued deliveries.
    explicit RManualScheduler(const char* name) : _name(name) {}

    // Runs the pass: the subscribers in order, then the scheduled actions that are due, then queued
    // deliveries. A failure is logged and doesn't stop the others. Only `App` calls it.
    void Dispatch();

    // Real seconds, whatever the time scale.
    double Now() const override;
    // An action that reschedules itself needs a delay: without one, it runs again in the same pass, and the
    // frame never ends. Actions can't be cancelled: let them hold a `Ref` to anything that may end.
    void Schedule(std::function<void()> action) override { Schedule(0, std::move(action)); }
    void Schedule(double delaySeconds, std::function<void()> action) override;
    void Queue(Held<Link> receiver, void (*deliver)(Link& receiver)) override;

    Stream<Unit> AsStream() const { return _tick; }
    operator Stream<Unit>() const { return _tick; }
    template <class F>
    Subscription Subscribe(F onTick) const {
        return _tick.Subscribe(std::move(onTick));
    }

private:
    struct Action {
        double DueTime;
        std::function<void()> Run;
    };
    struct Delivery {
        Held<Link> Receiver;
        void (*Deliver)(Link&);
    };

    void RunDueActions();
    void RunQueuedDeliveries();

    const char* _name;
    Subject<> _tick;
    std::vector<Action> _actions;
    std::vector<Delivery> _queue;
};

}  // namespace Corvane::Pure
