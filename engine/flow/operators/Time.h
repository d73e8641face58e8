#pragma once

#include "engine/flow/operators/Combine.h"
#include "engine/flow/operators/TimedStage.h"
#include "engine/flow/operators/ValueQueue.h"

#include <optional>

namespace Engine {

// Operators that depend on time. Times are in seconds, or in frames for `TimeKind::Frames`. Waits end in
// `Clocks::ResumeDueWaits`, which runs once per frame. A wait of 0 ends in its next run, which may still be
// in this frame.

template <class T>
class DebounceStage final : public TimedStage<T, T> {
public:
    DebounceStage(Held<Observer<T>> downstream, double quietTime, TimeKind kind)
        : TimedStage<T, T>(std::move(downstream), kind), _quietTime(quietTime) {}
    void Next(const T& value) override {
        _latest = value;
        this->WakeAt(this->Now() + _quietTime);
    }
    void Complete() override {
        if (_latest) Wake();
        if (!this->IsCut()) TimedStage<T, T>::Complete();
    }

private:
    void Wake() override {
        T value = std::move(*_latest);
        _latest.reset();
        this->Downstream->Next(value);
    }

    double _quietTime;
    std::optional<T> _latest;
};

// Sends the last value of a burst, once `quietTime` has passed without another. A value still waiting when
// the stream ends is sent before the end.
inline auto Debounce(double quietTime, TimeKind kind = TimeKind::Game) {
    return [=]<class T>(const Stream<T>& upstream) {
        return AddStage<DebounceStage<T>>(upstream, quietTime, kind);
    };
}
// Sends at most one value per frame, the latest.
inline auto LastOfFrame() { return Debounce(0, TimeKind::Frames); }

template <class T>
class ThrottleFirstStage final : public OperatorStage<T, T> {
public:
    ThrottleFirstStage(Held<Observer<T>> downstream, double interval, TimeKind kind)
        : OperatorStage<T, T>(std::move(downstream)), _interval(interval), _kind(kind) {}
    void Next(const T& value) override {
        double now = Clocks::Current().Now(_kind);
        if (now < _nextTime) return;
        _nextTime = now + _interval;
        this->Downstream->Next(value);
    }

private:
    double _interval;
    TimeKind _kind;
    double _nextTime = -HUGE_VAL;
};

// Lets a value through, then none until `interval` has passed.
inline auto ThrottleFirst(double interval, TimeKind kind = TimeKind::Game) {
    return [=]<class T>(const Stream<T>& upstream) {
        return AddStage<ThrottleFirstStage<T>>(upstream, interval, kind);
    };
}

template <class T>
class LaterStage final : public TimedStage<T, T> {
public:
    LaterStage(Held<Observer<T>> downstream, double delay, TimeKind kind)
        : TimedStage<T, T>(std::move(downstream), kind), _delay(delay) {}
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
        bool wasEmpty = _queue.IsEmpty();
        _queue.Push({time, std::move(value)});
        if (wasEmpty) this->WakeAt(time);
    }
    void Wake() override {
        double now = this->Now();
        while (!this->IsCut() && !_queue.IsEmpty() && _queue.Front().Time <= now) {
            Entry entry = _queue.Pop();
            if (entry.Value) {
                this->Downstream->Next(*entry.Value);
            } else {
                this->Downstream->Complete();
            }
        }
        if (!this->IsCut() && !_queue.IsEmpty()) this->WakeAt(_queue.Front().Time);
    }

    double _delay;
    ValueQueue<Entry> _queue;
};

// Sends each value, and the end, `delay` later. An error is sent at once, and values still waiting are lost.
inline auto Later(double delay, TimeKind kind = TimeKind::Game) {
    return [=]<class T>(const Stream<T>& upstream) { return AddStage<LaterStage<T>>(upstream, delay, kind); };
}

// Without a `period`, fires once after `delay`, then ends. With a `period`, fires after `delay` and then
// every `period`, but at most once per frame.
Stream<Unit> Timer(double delay, TimeKind kind = TimeKind::Game);
Stream<Unit> Timer(double delay, double period, TimeKind kind);
inline Stream<Unit> Interval(double period, TimeKind kind = TimeKind::Game) {
    return Timer(period, period, kind);
}
inline Stream<Unit> EveryFrame() { return Interval(1, TimeKind::Frames); }

}  // namespace Engine
