#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Operators.h"
#include "game/Namespaces.h"

#include <stdexcept>

// Stream operators for the game's models, beyond the engine's own.
namespace Quarro {

// Writes each value of a stream to a property, or executes a command with it. The target must outlive the
// subscription.
template <class S, class T>
Subscription Subscribe(const S& stream, Property<T>& target) {
    return AsStream(stream).Subscribe([&target](const T& value) { target.Set(value); });
}
template <class S, class T>
Subscription Subscribe(const S& stream, Command<T>& target) {
    return AsStream(stream).Subscribe([&target](const T& value) { target.Execute(value); });
}

// For pointers, `Ref` and `std::optional`.
inline auto WhereNotNull() {
    return Where([](const auto& value) { return static_cast<bool>(value); });
}
inline auto WhereNull() {
    return Where([](const auto& value) { return !value; });
}

// Pairs each value with the one before it; the first is paired with the type's default.
inline auto PairWithPrevious() {
    return []<class T>(const Stream<T>& upstream) { return upstream | StartWith(T()) | Pairwise(); };
}

// Emits whenever anything in the list changes.
template <class T>
Stream<Unit> ObserveAnyChange(const ObservableList<T>& list) {
    auto toUnit = Select([](const auto&) { return Unit{}; });
    return Merge(list.CountChanged() | toUnit, list.Moved() | toUnit, list.Replaced() | toUnit);
}

template <class T>
class ThrottleFirstContinuousStage final : public OperatorStage<T, T> {
public:
    ThrottleFirstContinuousStage(Held<Observer<T>> downstream, double quietTime, TimeKind kind)
        : OperatorStage<T, T>(std::move(downstream)), _quietTime(quietTime), _kind(kind) {}
    void Next(const T& value) override {
        double now = Clocks::Current().Now(_kind);
        bool isOpen = now >= _opensAt;
        _opensAt = now + _quietTime;
        if (isOpen) this->Downstream->Next(value);
    }

private:
    double _quietTime;
    TimeKind _kind;
    double _opensAt = -HUGE_VAL;
};

// Passes the first value of a burst, then none until the stream has been silent for `quietTime` seconds, or
// frames if `kind` says so. `ThrottleFirst`, by contrast, reopens after a fixed time, however busy the stream
// is. Throws for a negative number of frames.
inline auto ThrottleFirstContinuous(double quietTime, TimeKind kind = TimeKind::Game) {
    if (kind == TimeKind::Frames && quietTime < 0) throw std::out_of_range("frameCount");
    return [=]<class T>(const Stream<T>& upstream) {
        return AddStage<ThrottleFirstContinuousStage<T>>(upstream, quietTime, kind);
    };
}

}  // namespace Quarro
