#pragma once

#include "engine/flow/Clocks.h"
#include "engine/flow/operators/OperatorStage.h"

namespace Engine {

// A stage that waits. It keeps itself alive meanwhile, as the upstream may have ended. Cutting the stage
// ends the wait.
template <class In, class Out>
class TimedStage : public OperatorStage<In, Out>, private TimerNode {
public:
    TimedStage(Held<Observer<Out>> downstream, TimeKind kind)
        : OperatorStage<In, Out>(std::move(downstream)), _kind(kind) {}

protected:
    virtual void Wake() = 0;

    double Now() const { return Clocks::Current().Now(_kind); }
    // Calls `Wake` at this time, instead of at any time set before.
    void WakeAt(double time) {
        Clocks::Current().Timers(_kind).Add(*this, time);
        if (!_self) _self = Held<TimedStage>(this);
    }
    bool IsWaiting() const { return TimerNode::IsWaiting(); }
    void OnCut() override {
        TimerNode::Cancel();
        _self = nullptr;
    }

private:
    void OnDue() override {
        Held<TimedStage> alive = std::move(_self);
        Wake();
    }
    void OnQueueDestroyed() override { Held<TimedStage> alive = std::move(_self); }

    const TimeKind _kind;
    Held<TimedStage> _self;
};

}  // namespace Engine
