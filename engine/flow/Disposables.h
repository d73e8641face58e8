#pragma once

#include "engine/flow/Subscription.h"

#include <vector>

namespace Engine {

template <class T>
class Task;

// Everything that an object has started: subscriptions, timers, tasks. Ends them with the object, in the
// order in which they were added.
class Disposables {
public:
    Disposables() {
        RunningFields::Report(this, [](void* self) { static_cast<Disposables*>(self)->Dispose(); });
    }
    Disposables(const Disposables&) = delete;
    Disposables& operator=(const Disposables&) = delete;
    ~Disposables() { Dispose(); }

    void Add(Subscription subscription);
    // Keeps a task running without waiting for it. Errors are logged, preceded by `activity`, which says what
    // the task does.
    void Run(Task<void> task, const char* activity = "task");

    // Ends everything. More can be added afterwards.
    void Clear();
    // Ends everything, and immediately ends whatever is added later.
    void Dispose();

private:
    std::vector<Subscription> _entries;
    std::size_t _sweepThreshold = 16;
    bool _isDisposed = false;
};

}  // namespace Engine
