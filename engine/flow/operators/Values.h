#pragma once

#include "engine/flow/operators/OperatorStage.h"

#include <optional>

namespace Engine {

template <class F, class T>
using ResultOf = std::remove_cvref_t<decltype(Invoke(std::declval<F&>(), std::declval<const T&>()))>;

template <class T, class F>
class SelectStage final : public OperatorStage<T, ResultOf<F, T>> {
public:
    SelectStage(Held<Observer<ResultOf<F, T>>> downstream, F select)
        : OperatorStage<T, ResultOf<F, T>>(std::move(downstream)), _select(std::move(select)) {}
    void Next(const T& value) override {
        std::optional<ResultOf<F, T>> result;
        if (this->RunOrFail([&] { result.emplace(Invoke(_select, value)); })) this->Downstream->Next(*result);
    }

private:
    F _select;
};

// Replaces each value with the result of `select`.
template <class F>
auto Select(F select) {
    return [select]<class T>(const Stream<T>& upstream) {
        return AddStage<SelectStage<T, F>>(upstream, select);
    };
}

template <class T, class F>
class WhereStage final : public OperatorStage<T, T> {
public:
    WhereStage(Held<Observer<T>> downstream, F predicate)
        : OperatorStage<T, T>(std::move(downstream)), _predicate(std::move(predicate)) {}
    void Next(const T& value) override {
        bool isPassed = false;
        if (this->RunOrFail([&] { isPassed = Invoke(_predicate, value); }) && isPassed)
            this->Downstream->Next(value);
    }

private:
    F _predicate;
};

// Lets through only the values for which `predicate` returns true.
template <class F>
auto Where(F predicate) {
    return [predicate]<class T>(const Stream<T>& upstream) {
        return AddStage<WhereStage<T, F>>(upstream, predicate);
    };
}

template <class T, class S, class F>
class ScanStage final : public OperatorStage<T, S> {
public:
    ScanStage(Held<Observer<S>> downstream, S state, F fold)
        : OperatorStage<T, S>(std::move(downstream)), _state(std::move(state)), _fold(std::move(fold)) {}
    void Next(const T& value) override {
        if (this->RunOrFail([&] { _state = _fold(_state, value); })) this->Downstream->Next(S(_state));
    }

private:
    S _state;
    F _fold;
};

// After each value, sends a new running total: `fold(total, value)`. The total begins as `start`.
template <class S, class F>
auto Scan(S start, F fold) {
    return [start, fold]<class T>(const Stream<T>& upstream) {
        return AddStage<ScanStage<T, S, F>>(upstream, start, fold);
    };
}

template <class T>
class DistinctUntilChangedStage final : public OperatorStage<T, T> {
public:
    using OperatorStage<T, T>::OperatorStage;
    void Next(const T& value) override {
        if (_previous && *_previous == value) return;
        _previous = value;
        this->Downstream->Next(value);
    }

private:
    std::optional<T> _previous;
};

// Skips a value that equals the one before it.
inline auto DistinctUntilChanged() {
    return
        []<class T>(const Stream<T>& upstream) { return AddStage<DistinctUntilChangedStage<T>>(upstream); };
}

// Two consecutive values.
template <class T>
struct Pair {
    T Previous;
    T Current;
    bool operator==(const Pair&) const = default;
};

template <class T>
class PairwiseStage final : public OperatorStage<T, Pair<T>> {
public:
    using OperatorStage<T, Pair<T>>::OperatorStage;
    void Next(const T& value) override {
        if (!_pair) {
            _pair.emplace(value, value);
            return;
        }
        _pair->Previous = std::move(_pair->Current);
        _pair->Current = value;
        this->Downstream->Next(Pair<T>(*_pair));
    }

private:
    std::optional<Pair<T>> _pair;
};

// Sends each value together with the one before it, from the second value on.
inline auto Pairwise() {
    return []<class T>(const Stream<T>& upstream) { return AddStage<PairwiseStage<T>>(upstream); };
}

template <class T>
class TakeStage final : public OperatorStage<T, T> {
public:
    TakeStage(Held<Observer<T>> downstream, int count)
        : OperatorStage<T, T>(std::move(downstream)), _remaining(count) {}
    void Next(const T& value) override {
        if (--_remaining > 0) {
            this->Downstream->Next(value);
            return;
        }
        // Unsubscribe first: handling the last value may make the source send another.
        this->Cut();
        this->Downstream->Next(value);
        if (!this->Downstream->IsCut()) this->Downstream->Complete();
    }

private:
    int _remaining;
};

// Sends the first `count` values, then ends the stream. A `count` below 1 means 1.
inline auto Take(int count) {
    return [count]<class T>(const Stream<T>& upstream) { return AddStage<TakeStage<T>>(upstream, count); };
}
// Sends the first value, then ends the stream. In a task, `co_await First(stream)` waits for that value.
inline auto First() { return Take(1); }

template <class T>
class SkipStage final : public OperatorStage<T, T> {
public:
    SkipStage(Held<Observer<T>> downstream, int count)
        : OperatorStage<T, T>(std::move(downstream)), _remaining(count) {}
    void Next(const T& value) override {
        if (_remaining > 0) {
            --_remaining;
        } else {
            this->Downstream->Next(value);
        }
    }

private:
    int _remaining;
};

// Skips the first `count` values. `property | Skip(1)` sends only changes.
inline auto Skip(int count) {
    return [count]<class T>(const Stream<T>& upstream) { return AddStage<SkipStage<T>>(upstream, count); };
}

template <class T>
class StartWithSource final : public Source<T> {
public:
    StartWithSource(Stream<T> upstream, T value) : _upstream(std::move(upstream)), _value(std::move(value)) {}
    void Attach(Held<Observer<T>> downstream) override {
        downstream->Next(_value);
        if (!downstream->IsCut()) _upstream.Attach(std::move(downstream));
    }

private:
    Stream<T> _upstream;
    T _value;
};

// Sends each subscriber `value` first, then the stream's own values.
template <class V>
auto StartWith(V value) {
    return [value]<class T>(const Stream<T>& upstream) {
        return Stream<T>(MakeHeld<StartWithSource<T>>(upstream, T(value)));
    };
}

}  // namespace Engine
