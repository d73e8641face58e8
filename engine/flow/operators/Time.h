#pragma once

#include "engine/flow/operators/Combine.h"
#include "engine/flow/operators/TimedStage.h"
#include "engine/flow/operators/ValueQueue.h"

#include <optional>

namespace Engine {

// Operators that wait. Times are in seconds of the given kind, or in frames. Waits end in
// `Clocks::ResumeDue`, which runs once per frame. So a wait of 0 frames ends in this frame if `ResumeDue`
// hasn't run yet, and otherwise in the next, like a wait of 1.

template <class T>
class DebounceStage final : public TimedStage<T, T> {
public:
    DebounceStage(Held<Observer<T>> below, double quiet, TimeKind kind)
        : TimedStage<T, T>(std::move(below), kind), _quiet(quiet) {}
    void Next(const T& value) override {
        _latest = value;
        this->WakeAt(this->Now() + _quiet);
    }
    void Complete() override {
        if (_latest) Wake();
        if (!this->IsCut()) TimedStage<T, T>::Complete();
    }

private:
    void Wake() override {
        T value = std::move(*_latest);
        _latest.reset();
        this->Below->Next(value);
    }

    double _quiet;
    std::optional<T> _latest;
};

// Sends the last value of a burst, once `quiet` has passed without another. A value still waiting when the
// stream ends is sent before the end.
inline auto Debounce(double quiet, TimeKind kind = TimeKind::Game) {
    return [=]<class T>(const Stream<T>& above) { return Through<DebounceStage<T>>(above, quiet, kind); };
}
// Sends at most one value per frame, the last.
inline auto LastOfFrame() { return Debounce(0, TimeKind::Frames); }

template <class T>
class ThrottleFirstStage final : public Stage<T, T> {
public:
    ThrottleFirstStage(Held<Observer<T>> below, double interval, TimeKind kind)
        : Stage<T, T>(std::move(below)), _interval(interval), _kind(kind) {}
    void Next(const T& value) override {
        double now = Clocks::Current().Now(_kind);
        if (now < _nextTime) return;
        _nextTime = now + _interval;
        this->Below->Next(value);
    }

private:
    double _interval;
    TimeKind _kind;
    double _nextTime = -HUGE_VAL;
};

// Lets a value through, then none until `interval` has passed.
inline auto ThrottleFirst(double interval, TimeKind kind = TimeKind::Game) {
    return [=]<class T>(const Stream<T>& above) {
        return Through<ThrottleFirstStage<T>>(above, interval, kind);
    };
}

template <class T>
class LaterStage final : public TimedStage<T, T> {
public:
    LaterStage(Held<Observer<T>> below, double delay, TimeKind kind)
        : TimedStage<T, T>(std::move(below), kind), _delay(delay) {}
    void Next(const T& value) override { Add(value); }
    void Complete() override { Add(std::nullopt); }

private:
    struct Entry {
        double Time;
        std::optional<T> Value;
    };

    // An empty value stands for the end.
    void Add(std::optional<T> value) {
        double time = this->Now() + _delay;
        bool first = _waiting.IsEmpty();
        _waiting.Push({time, std::move(value)});
        if (first) this->WakeAt(time);
    }
    void Wake() override {
        double now = this->Now();
        while (!this->IsCut() && !_waiting.IsEmpty() && _waiting.Front().Time <= now) {
            Entry entry = _waiting.Pop();
            if (entry.Value) {
                this->Below->Next(*entry.Value);
            } else {
                this->Below->Complete();
            }
        }
        if (!this->IsCut() && !_waiting.IsEmpty()) this->WakeAt(_waiting.Front().Time);
    }

    double _delay;
    ValueQueue<Entry> _waiting;
};

// Sends each value, and the end, `delay` later. An error is sent at once, and values still waiting are lost.
inline auto Later(double delay, TimeKind kind = TimeKind::Game) {
    return [=]<class T>(const Stream<T>& above) { return Through<LaterStage<T>>(above, delay, kind); };
}

// Without a `period`, fires once after `first`, then ends. Otherwise fires after `first` and then every
// `period`, but at most once per frame.
Stream<Unit> Timer(double first, TimeKind kind = TimeKind::Game);
Stream<Unit> Timer(double first, double period, TimeKind kind);
inline Stream<Unit> Interval(double period, TimeKind kind = TimeKind::Game) {
    return Timer(period, period, kind);
}
inline Stream<Unit> EveryFrame() { return Interval(1, TimeKind::Frames); }

}  // namespace Engine
