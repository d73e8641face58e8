#pragma once

#include "engine/base/Counted.h"
#include "engine/flow/WaitList.h"

#include <exception>
#include <optional>
#include <type_traits>
#include <utility>

namespace Engine {

// The state shared by a promise's copies and its waiters.
template <class T>
class PromiseState : public Counted {
public:
    std::optional<T> Result;
    std::exception_ptr Error;
    WaitList Waiters;

    bool IsSettled() const { return Result || Error; }
};

// A result that comes once and that any number of tasks can await. Copies share the same result. Settling it
// resumes the waiters at once, inside the call. For a promise without a value, use `Unit`. Main thread only.
template <class T>
class Promise {
public:
    Promise() : _state(MakeHeld<PromiseState<T>>()) {}

    // The first `Set` or `Fail` settles the promise. Later calls return false and change nothing.
    bool Set(T value) {
        if (_state->IsSettled()) return false;
        Held<PromiseState<T>> state = _state;
        state->Result.emplace(std::move(value));
        state->Waiters.ResumeAll();
        return true;
    }
    bool Set() requires std::is_empty_v<T> { return Set(T{}); }
    bool Fail(std::exception_ptr error) {
        if (_state->IsSettled()) return false;
        Held<PromiseState<T>> state = _state;
        state->Error = std::move(error);
        state->Waiters.ResumeAll();
        return true;
    }

    bool IsSettled() const { return _state->IsSettled(); }
    // The result, or null if there is none yet or the promise has failed.
    const T* TryGet() const { return _state->Result ? &*_state->Result : nullptr; }

    struct Awaiter {
        Held<PromiseState<T>> State;
        WaitNode Node;
        bool await_ready() const { return State->IsSettled(); }
        void await_suspend(std::coroutine_handle<> waiter) {
            Node.Waiter = waiter;
            State->Waiters.Add(Node);
        }
        T await_resume() const {
            if (State->Error) std::rethrow_exception(State->Error);
            return *State->Result;
        }
    };
    Awaiter operator co_await() const { return Awaiter{_state, {}}; }

private:
    Held<PromiseState<T>> _state;
};

}  // namespace Engine
