#include "engine/flow/Task.h"

#include "engine/base/Log.h"

namespace Engine {

namespace {

class TaskLink : public Link {
public:
    Task<void> Flow;

protected:
    void OnCut() override { Task<void> ended = std::move(Flow); }
};

// The link is no parameter that holds itself: it would keep the flow alive after everyone let it go.
Task<void> Watch(Task<void> task, const char* during, TaskLink* link) {
    try {
        co_await task;
    } catch (...) {
        Log::Exception(during, std::current_exception());
    }
    link->Cut();
}

}  // namespace

Subscription Detached(Task<void> task, const char* during) {
    if (task.IsDone()) {
        // Nothing to wait for, but an error to tell of.
        Task<void> told = Watch(std::move(task), during, MakeHeld<TaskLink>().Get());
        return {};
    }
    auto link = MakeHeld<TaskLink>();
    link->Flow = Watch(std::move(task), during, link.Get());
    return Subscription(std::move(link));
}

}  // namespace Engine
