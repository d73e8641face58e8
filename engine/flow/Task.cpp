#include "engine/flow/Task.h"

#include "engine/base/Log.h"

namespace Engine {

namespace {

class TaskLink : public Link {
public:
    Task<void> Watcher;

protected:
    void OnCut() override { Task<void> ended = std::move(Watcher); }
};

// `link` isn't a `Held`: that would keep the task alive after everyone has dropped it.
Task<void> Watch(Task<void> task, const char* activity, TaskLink* link) {
    try {
        co_await task;
    } catch (...) {
        Log::Exception(activity, std::current_exception());
    }
    link->Cut();
}

}  // namespace

Subscription KeepRunning(Task<void> task, const char* activity) {
    if (task.IsDone()) {
        // Nothing to wait for, but there may be an error to log.
        Task<void> logging = Watch(std::move(task), activity, MakeHeld<TaskLink>().Get());
        return {};
    }
    auto link = MakeHeld<TaskLink>();
    link->Watcher = Watch(std::move(task), activity, link.Get());
    return Subscription(std::move(link));
}

}  // namespace Engine
