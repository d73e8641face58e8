/*
 * Builds waits for tasks, a token or a delay out of small coroutines.
 */
#include "engine/flow/Together.h"

namespace Engine {

namespace {

Task<> SettleAtEnd(TaskEnd end, Promise<Unit> first) {
    co_await end;
    first.Set();
}

}  // namespace

Task<> WhenAll(std::vector<Task<>> tasks) {
    for (Task<>& task : tasks) co_await task.End();
    // Awaiting a task rethrows its error, so if the second and third tasks failed, the second's
    // error is thrown.
    for (Task<>& task : tasks) co_await task;
}

Task<> WaitForEither(TaskEnd one, TaskEnd other) {
    Promise<Unit> first;
    Task<> watchOne = SettleAtEnd(one, first);
    Task<> watchOther = SettleAtEnd(other, first);
    co_await first;
}

Task<> WaitUntilCancelled(CancellationToken token) { co_await token; }

Task<> Wait(double time, TimeKind kind) { co_await Delay(time, kind); }

}  // namespace Engine
