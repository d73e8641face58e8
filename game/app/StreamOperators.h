#pragma once

#include "engine/flow/Command.h"
#include "engine/flow/ObservableList.h"
#include "engine/flow/Operators.h"
#include "game/Namespaces.h"

#include <stdexcept>

// What the game's models do with streams beyond the engine's own operators.
namespace Quarro {

// Mirrors a stream in a property, or does something with each value.
template <class S, class T>
Subscription Subscribe(const S& stream, Property<T>& target) {
    return AsStream(stream).Subscribe([&target](const T& value) { target.Set(value); });
}
template <class S, class T>
Subscription Subscribe(const S& stream, Command<T>& target) {
    return AsStream(stream).Subscribe([&target](const T& value) { target.Execute(value); });
}

// For pointers, references to objects and optional values.
inline auto WhereNotNull() {
    return Where([](const auto& value) { return static_cast<bool>(value); });
}
inline auto WhereNull() {
    return Where([](const auto& value) { return !value; });
}

// Each value with the one before it; the first follows the type's default.
inline auto PairWithPrevious() {
    return []<class T>(const Stream<T>& above) { return above | StartWith(T()) | Pairwise(); };
}

// Tells whenever something in the list is other than before.
template <class T>
Stream<Unit> ObserveAnyChange(const ObservableList<T>& list) {
    auto toUnit = Select([](const auto&) { return Unit{}; });
    return Merge(list.CountChanged() | toUnit, list.Moved() | toUnit, list.Replaced() | toUnit);
}

template <class T>
class ThrottleFirstContinuousStage final : public Stage<T, T> {
public:
    ThrottleFirstContinuousStage(Held<Observer<T>> below, double quiet, TimeKind kind)
        : Stage<T, T>(std::move(below)), _quiet(quiet), _kind(kind) {}
    void Next(const T& value) override {
        double now = Clocks::Current().Now(_kind);
        bool open = now >= _opens;
        _opens = now + _quiet;
        if (open) this->Below->Next(value);
    }

private:
    double _quiet;
    TimeKind _kind;
    double _opens = -HUGE_VAL;
};

// The first value of a burst at once, and none after it until `quiet` has passed without any. `ThrottleFirst`
// opens again after a fixed time, however busy the stream is. Throws for a negative number of frames.
inline auto ThrottleFirstContinuous(double quiet, TimeKind kind = TimeKind::Game) {
    if (kind == TimeKind::Frames && quiet < 0) throw std::out_of_range("frameCount");
    return [=]<class T>(const Stream<T>& above) {
        return Through<ThrottleFirstContinuousStage<T>>(above, quiet, kind);
    };
}

}  // namespace Quarro
