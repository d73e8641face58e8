#include "engine/flow/operators/Time.h"

namespace Engine {

namespace {

constexpr double NoPeriod = -1;

// The first stage of its stream: nothing comes from upstream.
class TimerStage final : public TimedStage<Unit, Unit> {
public:
    TimerStage(Held<Observer<Unit>> downstream, double delay, double period, TimeKind kind)
        : TimedStage(std::move(downstream), kind), _nextTime(Now() + delay), _period(period) {
        WakeAt(_nextTime);
    }
    void Next(const Unit&) override {}

private:
    void Wake() override {
        if (_period == NoPeriod) {
            Downstream->Next(Unit{});
            if (!IsCut()) Downstream->Complete();
            return;
        }
        // After a long frame, the timer continues from now instead of catching up on missed ticks.
        _nextTime += _period;
        if (_nextTime <= Now()) _nextTime = Now() + _period;
        WakeAt(_nextTime);
        Downstream->Next(Unit{});
    }

    double _nextTime;
    double _period;
};

}  // namespace

Stream<Unit> Timer(double delay, TimeKind kind) { return Timer(delay, NoPeriod, kind); }

Stream<Unit> Timer(double delay, double period, TimeKind kind) {
    return MakeStream<Unit>([=](Held<Observer<Unit>> downstream) {
        // The stage keeps itself alive while it waits.
        auto stage = MakeHeld<TimerStage>(std::move(downstream), delay, period, kind);
    });
}

}  // namespace Engine
