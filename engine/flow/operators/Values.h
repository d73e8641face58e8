#pragma once

#include "engine/flow/operators/Stage.h"

#include <optional>

namespace Engine {

template <class F, class T>
using ResultOf = std::remove_cvref_t<decltype(Invoke(std::declval<F&>(), std::declval<const T&>()))>;

template <class T, class F>
class SelectStage final : public Stage<T, ResultOf<F, T>> {
public:
    SelectStage(Held<Observer<ResultOf<F, T>>> below, F select)
        : Stage<T, ResultOf<F, T>>(std::move(below)), _select(std::move(select)) {}
    void Next(const T& value) override {
        std::optional<ResultOf<F, T>> result;
        if (this->Try([&] { result.emplace(Invoke(_select, value)); })) this->Below->Next(*result);
    }

private:
    F _select;
};

// Replaces each value with the result of `select`.
template <class F>
auto Select(F select) {
    return [select]<class T>(const Stream<T>& above) { return Through<SelectStage<T, F>>(above, select); };
}

template <class T, class F>
class WhereStage final : public Stage<T, T> {
public:
    WhereStage(Held<Observer<T>> below, F passes)
        : Stage<T, T>(std::move(below)), _passes(std::move(passes)) {}
    void Next(const T& value) override {
        bool passes = false;
        if (this->Try([&] { passes = Invoke(_passes, value); }) && passes) this->Below->Next(value);
    }

private:
    F _passes;
};

// Lets through only the values for which `passes` returns true.
template <class F>
auto Where(F passes) {
    return [passes]<class T>(const Stream<T>& above) { return Through<WhereStage<T, F>>(above, passes); };
}

template <class T, class S, class F>
class ScanStage final : public Stage<T, S> {
public:
    ScanStage(Held<Observer<S>> below, S state, F fold)
        : Stage<T, S>(std::move(below)), _state(std::move(state)), _fold(std::move(fold)) {}
    void Next(const T& value) override {
        if (this->Try([&] { _state = _fold(_state, value); })) this->Below->Next(S(_state));
    }

private:
    S _state;
    F _fold;
};

// Sends a running total after each value: first `fold(start, value)`, then `fold(total, value)`.
template <class S, class F>
auto Scan(S start, F fold) {
    return [start, fold]<class T>(const Stream<T>& above) {
        return Through<ScanStage<T, S, F>>(above, start, fold);
    };
}

template <class T>
class DistinctStage final : public Stage<T, T> {
public:
    using Stage<T, T>::Stage;
    void Next(const T& value) override {
        if (_previous && *_previous == value) return;
        _previous = value;
        this->Below->Next(value);
    }

private:
    std::optional<T> _previous;
};

// Skips a value that equals the one before it.
inline auto DistinctUntilChanged() {
    return []<class T>(const Stream<T>& above) { return Through<DistinctStage<T>>(above); };
}

// Two consecutive values.
template <class T>
struct Pair {
    T Previous;
    T Current;
    bool operator==(const Pair&) const = default;
};

template <class T>
class PairwiseStage final : public Stage<T, Pair<T>> {
public:
    using Stage<T, Pair<T>>::Stage;
    void Next(const T& value) override {
        if (!_pair) {
            _pair.emplace(value, value);
            return;
        }
        _pair->Previous = std::move(_pair->Current);
        _pair->Current = value;
        this->Below->Next(Pair<T>(*_pair));
    }

private:
    std::optional<Pair<T>> _pair;
};

// Sends each value together with the one before it, from the second value on.
inline auto Pairwise() {
    return []<class T>(const Stream<T>& above) { return Through<PairwiseStage<T>>(above); };
}

template <class T>
class TakeStage final : public Stage<T, T> {
public:
    TakeStage(Held<Observer<T>> below, int count) : Stage<T, T>(std::move(below)), _remaining(count) {}
    void Next(const T& value) override {
        if (--_remaining > 0) {
            this->Below->Next(value);
            return;
        }
        // Unsubscribe first: handling the last value may make the source send another.
        this->Cut();
        this->Below->Next(value);
        if (!this->Below->IsCut()) this->Below->Complete();
    }

private:
    int _remaining;
};

// Sends the first `count` values, then ends the stream. A `count` below 1 means 1.
inline auto Take(int count) {
    return [count]<class T>(const Stream<T>& above) { return Through<TakeStage<T>>(above, count); };
}
// Sends the first value, then ends the stream. In a task, `co_await First(stream)` waits for that value.
inline auto First() { return Take(1); }

template <class T>
class SkipStage final : public Stage<T, T> {
public:
    SkipStage(Held<Observer<T>> below, int count) : Stage<T, T>(std::move(below)), _remaining(count) {}
    void Next(const T& value) override {
        if (_remaining > 0) {
            --_remaining;
        } else {
            this->Below->Next(value);
        }
    }

private:
    int _remaining;
};

// Skips the first `count` values. `property | Skip(1)` sends only changes.
inline auto Skip(int count) {
    return [count]<class T>(const Stream<T>& above) { return Through<SkipStage<T>>(above, count); };
}

template <class T>
class StartWithSource final : public Source<T> {
public:
    StartWithSource(Stream<T> above, T value) : _above(std::move(above)), _value(std::move(value)) {}
    void Attach(Held<Observer<T>> below) override {
        below->Next(_value);
        if (!below->IsCut()) _above.Attach(std::move(below));
    }

private:
    Stream<T> _above;
    T _value;
};

// Sends each subscriber `value` first, then the stream's own values.
template <class V>
auto StartWith(V value) {
    return [value]<class T>(const Stream<T>& above) {
        return Stream<T>(MakeHeld<StartWithSource<T>>(above, T(value)));
    };
}

}  // namespace Engine
