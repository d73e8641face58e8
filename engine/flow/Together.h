#pragma once

#include "engine/flow/Cancellation.h"
#include "engine/flow/Clocks.h"

#include <optional>
#include <vector>

// Waiting for several tasks. They run from when they are made, so of two tasks of different types one simply
// awaits one after the other.
namespace Engine {

// Waits for the end of all, then throws the first error there was.
Task<> WhenAll(std::vector<Task<>> tasks);

template <class T>
Task<std::vector<T>> WhenAll(std::vector<Task<T>> tasks) {
    for (Task<T>& task : tasks) co_await task.End();
    std::vector<T> results;
    results.reserve(tasks.size());
    for (Task<T>& task : tasks) results.push_back(co_await task);
    co_return results;
}

// Waits until one of the two has ended.
Task<> EitherEnd(TaskEnd one, TaskEnd other);

// What a wait gives that may be broken off: the result or none; without a result, whether it was done.
template <class T>
struct MaybeResult {
    using Type = std::optional<T>;
};
template <>
struct MaybeResult<void> {
    using Type = bool;
};

// The task's result, or none if `limit` ends first. The task is dropped then.
template <class T>
Task<typename MaybeResult<T>::Type> Unless(Task<> limit, Task<T> task) {
    // As locals they end with the wait; parameters live on until the caller lets go of its task.
    Task<> over = std::move(limit);
    Task<T> running = std::move(task);
    co_await EitherEnd(running.End(), over.End());
    if (!running.IsDone()) co_return typename MaybeResult<T>::Type();
    if constexpr (std::is_void_v<T>) {
        co_await running;
        co_return true;
    } else {
        co_return co_await running;
    }
}

Task<> WaitUntilCancelled(CancellationToken token);
Task<> Wait(double time, TimeKind kind);

// `co_await WithTimeLimit(Load(), 3)`: the result, or none when the time is over. Infinity is no limit.
template <class T>
auto WithTimeLimit(Task<T> task, double limit, TimeKind kind = TimeKind::Real) {
    return Unless(Wait(limit, kind), std::move(task));
}

// The result, or none when the token is cancelled first.
template <class T>
auto UntilCancelled(Task<T> task, CancellationToken token) {
    return Unless(WaitUntilCancelled(std::move(token)), std::move(task));
}

}  // namespace Engine
