#pragma once

#include "engine/flow/Subscription.h"

#include <coroutine>
#include <exception>
#include <optional>
#include <type_traits>
#include <utility>

namespace Engine {

template <class T>
class Task;

// The part of a task that doesn't depend on its result type.
//
// A task may be dropped by code that the task itself is running. It then runs on to its next wait and ends
// there, which destroys its locals; `IsRunning` and `IsDropped` keep track of that.
class TaskPromiseBase {
public:
    std::suspend_never initial_suspend() noexcept { return {}; }

    struct FinalWait {
        bool await_ready() noexcept { return false; }
        template <class P>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<P> self) noexcept {
            TaskPromiseBase& promise = self.promise();
            promise.IsRunning = false;
            if (promise.IsDropped) {
                self.destroy();
                return std::noop_coroutine();
            }
            return promise.Waiter ? promise.Waiter : std::noop_coroutine();
        }
        void await_resume() noexcept {}
    };
    FinalWait final_suspend() noexcept { return {}; }
    void unhandled_exception() { Error = std::current_exception(); }

    // Wraps everything that a task awaits, so that a dropped task ends at its next `co_await`.
    template <class Awaiter>
    struct GuardedWait {
        Awaiter Inner;
        TaskPromiseBase& Promise;

        bool await_ready() { return !Promise.IsDropped && Inner.await_ready(); }
        template <class P>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<P> self) {
            if (Promise.IsDropped) {
                self.destroy();
                return std::noop_coroutine();
            }
            Promise.IsRunning = false;
            using Result = decltype(Inner.await_suspend(self));
            if constexpr (std::is_void_v<Result>) {
                Inner.await_suspend(self);
                return std::noop_coroutine();
            } else if constexpr (std::is_same_v<Result, bool>) {
                if (Inner.await_suspend(self)) return std::noop_coroutine();
                return self;
            } else {
                return Inner.await_suspend(self);
            }
        }
        decltype(auto) await_resume() {
            Promise.IsRunning = true;
            return Inner.await_resume();
        }
    };

    template <class Awaitable>
    auto await_transform(Awaitable&& awaitable) {
        if constexpr (requires { std::forward<Awaitable>(awaitable).operator co_await(); }) {
            using Awaiter = decltype(std::forward<Awaitable>(awaitable).operator co_await());
            return GuardedWait<Awaiter>{std::forward<Awaitable>(awaitable).operator co_await(), *this};
        } else {
            return GuardedWait<Awaitable&&>{std::forward<Awaitable>(awaitable), *this};
        }
    }

    std::coroutine_handle<> Waiter;
    std::exception_ptr Error;
    bool IsRunning = true;
    bool IsDropped = false;
};

// Waits for a task to end, and never throws: a result or an error stays in the task.
struct TaskEnd {
    std::coroutine_handle<> Handle;
    TaskPromiseBase* Promise;
    bool await_ready() const { return !Handle || Handle.done(); }
    void await_suspend(std::coroutine_handle<> waiter) { Promise->Waiter = waiter; }
    void await_resume() const {}
};

template <class T>
class TaskPromise : public TaskPromiseBase {
public:
    Task<T> get_return_object();
    template <class U>
    void return_value(U&& value) {
        Result.emplace(std::forward<U>(value));
    }
    T TakeResult() { return std::move(*Result); }

    std::optional<T> Result;
};

template <>
class TaskPromise<void> : public TaskPromiseBase {
public:
    Task<void> get_return_object();
    void return_void() {}
    void TakeResult() {}
};

// An operation that runs over time, written as a coroutine. It starts immediately, and pauses only when it
// awaits something that hasn't finished yet. Dropping the task cancels it and destroys its locals.
//
// Don't write a coroutine as a lambda with captures. The captures are destroyed with the lambda, usually
// while the coroutine is still running. Use parameters instead, passed by value.
template <class T = void>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    Task() {
        RunningFields::Report(this, [](void* self) { *static_cast<Task*>(self) = {}; });
    }
    Task(Task&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
    Task& operator=(Task&& other) noexcept {
        Task old(std::move(*this));
        _handle = std::exchange(other._handle, nullptr);
        return *this;
    }
    ~Task() {
        if (!_handle) return;
        if (_handle.promise().IsRunning) {
            _handle.promise().IsDropped = true;
        } else {
            _handle.destroy();
        }
    }

    // Whether the task has ended. An empty task counts as ended.
    bool IsDone() const { return !_handle || _handle.done(); }

    struct Awaiter {
        std::coroutine_handle<promise_type> Handle;
        bool await_ready() const { return !Handle || Handle.done(); }
        void await_suspend(std::coroutine_handle<> waiter) { Handle.promise().Waiter = waiter; }
        T await_resume() {
            if constexpr (std::is_void_v<T>) {
                if (!Handle) return;
            }
            if (Handle.promise().Error) std::rethrow_exception(Handle.promise().Error);
            return Handle.promise().TakeResult();
        }
    };
    // Await a task only once: it resumes only one waiter, and its result is moved out. Share a `Promise` if
    // several tasks need the result. Awaiting an empty task crashes unless it is a `Task<>`.
    Awaiter operator co_await() const { return Awaiter{_handle}; }
    TaskEnd WhenDone() const { return {_handle, _handle ? &_handle.promise() : nullptr}; }

private:
    friend promise_type;
    explicit Task(std::coroutine_handle<promise_type> handle) : _handle(handle) {}

    std::coroutine_handle<promise_type> _handle;
};

template <class T>
Task<T> TaskPromise<T>::get_return_object() {
    return Task<T>(std::coroutine_handle<TaskPromise>::from_promise(*this));
}
inline Task<void> TaskPromise<void>::get_return_object() {
    return Task<void>(std::coroutine_handle<TaskPromise>::from_promise(*this));
}

// Keeps a task running without waiting for it, until the subscription ends. Errors are logged, preceded by
// `activity`, which says what the task does. Usually called through `Disposables::Run`.
Subscription KeepRunning(Task<void> task, const char* activity);

}  // namespace Engine
