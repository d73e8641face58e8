#pragma once

#include "engine/flow/Cancellation.h"
#include "engine/flow/Clocks.h"

#include <optional>
#include <vector>

// Waiting for several tasks, or for one task with a limit. Tasks run from the moment they are created, so to
// wait for two of different types, simply await one after the other.
namespace Engine {

// Waits until all tasks have ended. If any have failed, throws the error of the first of them in the list.
Task<> WhenAll(std::vector<Task<>> tasks);

template <class T>
Task<std::vector<T>> WhenAll(std::vector<Task<T>> tasks) {
    for (Task<T>& task : tasks) co_await task.WhenDone();
    std::vector<T> results;
    results.reserve(tasks.size());
    for (Task<T>& task : tasks) results.push_back(co_await task);
    co_return results;
}

// Waits until one of the two has ended.
Task<> WaitForEither(TaskEnd one, TaskEnd other);

// The result of a task that may be dropped before it ends: an optional value or, if the task returns nothing,
// a bool that says whether it finished.
template <class T>
struct MaybeResult {
    using Type = std::optional<T>;
};
template <>
struct MaybeResult<void> {
    using Type = bool;
};

// Returns the task's result, or none if `limit` ends first; the task is then dropped.
template <class T>
Task<typename MaybeResult<T>::Type> RunWithLimit(Task<T> task, Task<> limit) {
    // Move both tasks into locals, so that they are destroyed when this coroutine ends. Its parameters live
    // on until the caller drops the returned task.
    Task<> ownLimit = std::move(limit);
    Task<T> ownTask = std::move(task);
    co_await WaitForEither(ownTask.WhenDone(), ownLimit.WhenDone());
    if (!ownTask.IsDone()) co_return typename MaybeResult<T>::Type();
    if constexpr (std::is_void_v<T>) {
        co_await ownTask;
        co_return true;
    } else {
        co_return co_await ownTask;
    }
}

Task<> WaitUntilCancelled(CancellationToken token);
Task<> Wait(double seconds, TimeKind kind);

// Returns the task's result, or none if the time is up first: `co_await WithTimeLimit(Load(), 3)`. Infinity
// means no limit.
template <class T>
auto WithTimeLimit(Task<T> task, double limitSeconds, TimeKind kind = TimeKind::Real) {
    return RunWithLimit(std::move(task), Wait(limitSeconds, kind));
}

// Returns the task's result, or none if the token is cancelled first.
template <class T>
auto UntilCancelled(Task<T> task, CancellationToken token) {
    return RunWithLimit(std::move(task), WaitUntilCancelled(std::move(token)));
}

}  // namespace Engine
