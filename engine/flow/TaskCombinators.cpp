/*
 * Waits for groups of tasks by suspending on their ends, apart from their results.
 */
#include "engine/flow/TaskCombinators.h"

namespace Engine {

namespace {

Task<> SettleAtEnd(TaskEnd end, Promise<Unit> promise) {
    co_await end;
    promise.Set();
}

}  // namespace

Task<> WhenAll(std::vector<Task<>> tasks) {
    // `WhenDone` never throws, so if the first of two tasks fails, the second still ends before
    // the next loop rethrows the error.
    for (Task<>& task : tasks) co_await task.WhenDone();
    for (Task<>& task : tasks) co_await task;
}

Task<> WaitForEither(TaskEnd one, TaskEnd other) {
    Promise<Unit> eitherEnded;
    Task<> watchOne = SettleAtEnd(one, eitherEnded);
    Task<> watchOther = SettleAtEnd(other, eitherEnded);
    co_await eitherEnded;
}

Task<> WaitUntilCancelled(CancellationToken token) { co_await token; }

Task<> Wait(double seconds, TimeKind kind) { co_await Delay(seconds, kind); }

}  // namespace Engine
