#include "engine/flow/operators/Time.h"

namespace Engine {

namespace {

constexpr double Once = -1;

// The first stage of its stream: nothing comes from above.
class TimerStage final : public TimedStage<Unit, Unit> {
public:
    TimerStage(Held<Observer<Unit>> below, double first, double period, TimeKind kind)
        : TimedStage(std::move(below), kind), _due(Now() + first), _period(period) {
        WakeAt(_due);
    }
    void Next(const Unit&) override {}

private:
    void Wake() override {
        if (_period == Once) {
            Below->Next(Unit{});
            if (!IsCut()) Below->Complete();
            return;
        }
        // After a long frame, the timer continues from now instead of catching up on missed ticks.
        _due += _period;
        if (_due <= Now()) _due = Now() + _period;
        WakeAt(_due);
        Below->Next(Unit{});
    }

    double _due;
    double _period;
};

}  // namespace

Stream<Unit> Timer(double first, TimeKind kind) { return Timer(first, Once, kind); }

Stream<Unit> Timer(double first, double period, TimeKind kind) {
    return StreamOf<Unit>([=](Held<Observer<Unit>> below) {
        // The stage keeps itself alive while it waits.
        auto stage = MakeHeld<TimerStage>(std::move(below), first, period, kind);
    });
}

}  // namespace Engine
