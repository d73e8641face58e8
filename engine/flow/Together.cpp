#include "engine/flow/Together.h"

namespace Engine {

namespace {

Task<> TellEnd(TaskEnd end, Promise<int> first, int index) {
    co_await end;
    first.Set(index);
}

}  // namespace

Task<> WhenAll(std::vector<Task<>> tasks) {
    for (Task<>& task : tasks) co_await task.End();
    for (Task<>& task : tasks) co_await task;
}

Task<int> WhenAny(std::vector<Task<>> tasks) {
    // As locals they end with the wait; parameters live on until the caller lets go of its task.
    std::vector<Task<>> running = std::move(tasks);
    Promise<int> first;
    std::vector<Task<>> watchers;
    for (std::size_t i = 0; i < running.size(); ++i) {
        watchers.push_back(TellEnd(running[i].End(), first, static_cast<int>(i)));
    }
    int index = co_await first;
    co_await running[static_cast<std::size_t>(index)];
    co_return index;
}

Task<> EitherEnd(TaskEnd one, TaskEnd other) {
    Promise<int> first;
    Task<> watchOne = TellEnd(one, first, 0);
    Task<> watchOther = TellEnd(other, first, 1);
    co_await first;
}

Task<> WaitUntilCancelled(CancellationToken token) { co_await token; }

Task<> Wait(double time, TimeKind kind) { co_await Delay(time, kind); }

}  // namespace Engine
