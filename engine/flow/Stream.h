#pragma once

#include "engine/flow/Subscription.h"

#include <concepts>
#include <exception>
#include <tuple>
#include <typeinfo>

namespace Engine {

// The value of a stream that only signals that something happened.
struct Unit {
    constexpr bool operator==(const Unit&) const = default;
};

// The part of an observer that doesn't depend on the type of its values.
class AnyObserver : public Link {
public:
    virtual void Fail(const std::exception_ptr& error) = 0;
    virtual void Complete() = 0;
};

// Receives the values of one stream, until the stream ends or fails or the observer is cut. At the end, the
// observer first passes on any values that it still holds, then cuts itself.
template <class T>
class Observer : public AnyObserver {
public:
    virtual void Next(const T& value) = 0;
};

// Where a stream's values come from. Each subject and operator has its own.
template <class T>
class Source : public Counted {
public:
    // Connects an observer and keeps it alive. Cutting the observer ends the connection.
    virtual void Attach(Held<Observer<T>> observer) = 0;
};

// Logs a stream failure that no subscriber handles.
void LogStreamFailure(const std::exception_ptr& error);
// Logs the exception being caught, with the name of the method whose lambda threw it.
void LogHandlerFailure(const std::type_info& handler);

// Calls a handler with the value, or without it if the handler takes none. A tuple, as sent by
// `CombineLatest`, is unpacked if the handler takes its values as separate parameters.
template <class F, class T>
decltype(auto) Invoke(F& f, const T& value) {
    if constexpr (std::invocable<F&, const T&>) {
        return f(value);
    } else if constexpr (std::invocable<F&>) {
        return f();
    } else {
        return std::apply(f, value);
    }
}

// Calls a subscriber's handler and logs its exceptions, so that other subscribers still get the value.
template <class F, class T>
void CallHandler(F& handler, const T& value) {
    try {
        Invoke(handler, value);
    } catch (...) {
        LogHandlerFailure(typeid(F));
        // A value with a `Fail` method is a request. Fail it, or its sender would wait forever for an answer.
        if constexpr (requires { value.Fail(std::current_exception()); })
            value.Fail(std::current_exception());
    }
}

template <class T, class F>
class LambdaObserver final : public Observer<T> {
public:
    explicit LambdaObserver(F next) : _next(std::move(next)) {}
    void Next(const T& value) override { CallHandler(_next, value); }
    void Fail(const std::exception_ptr& error) override {
        this->Cut();
        LogStreamFailure(error);
    }
    void Complete() override { this->Cut(); }

private:
    F _next;
};

template <class T, class F, class E, class C>
class FullObserver final : public Observer<T> {
public:
    FullObserver(F next, E fail, C complete)
        : _next(std::move(next)), _fail(std::move(fail)), _complete(std::move(complete)) {}
    void Next(const T& value) override { CallHandler(_next, value); }
    void Fail(const std::exception_ptr& error) override {
        if (this->IsCut()) return;
        this->Cut();
        CallHandler(_fail, error);
    }
    void Complete() override {
        if (this->IsCut()) return;
        this->Cut();
        CallHandler(_complete, Unit{});
    }

private:
    F _next;
    E _fail;
    C _complete;
};

// Values that arrive over time. Cheap to copy; nothing happens until someone subscribes.
// See `Operators.h` for what streams can do.
template <class T>
class Stream {
public:
    using Value = T;

    Stream() = default;
    explicit Stream(Held<Source<T>> source) : _source(std::move(source)) {}

    // Calls `next` with each value. Exceptions from `next` are logged, and don't end the subscription. If the
    // stream fails, the error is logged, too.
    template <class F>
    Subscription Subscribe(F next) const {
        return Connect(MakeHeld<LambdaObserver<T, F>>(std::move(next)));
    }
    template <class F, class E, class C>
    Subscription Subscribe(F next, E fail, C complete) const {
        return Connect(
            MakeHeld<FullObserver<T, F, E, C>>(std::move(next), std::move(fail), std::move(complete)));
    }
    // For custom observers. A stream without a source never sends anything.
    void Attach(Held<Observer<T>> observer) const {
        if (_source) _source->Attach(std::move(observer));
    }

private:
    Subscription Connect(Held<Observer<T>> observer) const {
        Subscription subscription{Held<Link>(observer)};
        Attach(std::move(observer));
        return subscription;
    }

    Held<Source<T>> _source;
};

// A source made of a function that attaches an observer.
template <class T, class F>
class FunctionSource final : public Source<T> {
public:
    explicit FunctionSource(F attach) : _attach(std::move(attach)) {}
    void Attach(Held<Observer<T>> observer) override { _attach(std::move(observer)); }

private:
    F _attach;
};

template <class T, class F>
Stream<T> MakeStream(F attach) {
    return Stream<T>(MakeHeld<FunctionSource<T, F>>(std::move(attach)));
}

// Anything with an `AsStream` method: a subject, a property, a command. `Stream` has its own overload below.
template <class S>
concept Streamable = requires(const S& source) {
    source.AsStream();
};

template <class T>
const Stream<T>& AsStream(const Stream<T>& stream) {
    return stream;
}
template <Streamable S>
auto AsStream(const S& source) {
    return source.AsStream();
}

// Applies an operator: `door.Opened | Where(isMine) | First()`.
template <class S, class Operator>
requires requires(const S& source, Operator apply) { apply(AsStream(source)); }
auto operator|(const S& source, Operator apply) { return apply(AsStream(source)); }

}  // namespace Engine
