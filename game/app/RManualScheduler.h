#pragma once

#include "engine/flow/Scheduler.h"
#include "engine/flow/Subject.h"
#include "game/Namespaces.h"

#include <vector>

namespace Corvane::Pure {

// One pass of the game's loop. Whoever works each frame or each physics step subscribes to it; whoever must
// hear of something only in this pass observes it there: `speed | ObserveOn(App::PostFixedScheduler())`.
class RManualScheduler final : public Scheduler {
public:
    // The name stands in the log where something in the pass fails.
    explicit RManualScheduler(const char* name) : _name(name) {}

    // Runs the pass: the subscribers in their order, then the scheduled actions that are due, then what was
    // queued. A failure is logged and stops none of the others. Only the app root calls it.
    void Dispatch();

    // Real seconds, whatever the time scale.
    double Now() const override;
    // What is scheduled during the pass still runs in it. An action that schedules itself again without a
    // delay therefore never lets the frame end. It can't be taken back: let it hold a `Ref` to what may end.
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
        double Due;
        std::function<void()> Run;
    };
    struct Delivery {
        Held<Link> Receiver;
        void (*Deliver)(Link&);
    };

    void RunDueActions();
    void DeliverQueued();

    const char* _name;
    Subject<> _tick;
    std::vector<Action> _actions;
    std::vector<Delivery> _queue;
};

}  // namespace Corvane::Pure
