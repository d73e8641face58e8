/*
 * Jobs go into a queue under a lock, worker threads take them out, and their `onDone` functions
 * collect in a second list until `DeliverResults` calls them on its own thread. In repeatable mode
 * no threads exist, and `DeliverResults` does the queued work itself, in the order it was started.
 * With threads, the pool's lock guards both lists and the stop flag.
 */
#include "engine/flow/Workers.h"

#include "engine/base/ThreadCpuSeconds.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <vector>

namespace Engine {

namespace {

Workers* currentWorkers = nullptr;

}  // namespace

struct Workers::Pool {
    struct Job {
        std::function<void()> Work;
        std::function<void()> OnDone;
    };

    void RunJobs() {
        std::unique_lock guard(Lock);
        for (;;) {
            Wake.wait(guard, [this] { return IsStopping || !WaitingJobs.empty(); });
            if (IsStopping) return;
            Job job = std::move(WaitingJobs.front());
            WaitingJobs.pop_front();
            guard.unlock();
            // Runs unlocked, so that other threads can take or add jobs meanwhile.
            job.Work();
            // Destroys what the work captured here on the worker, before the job counts as
            // finished.
            job.Work = nullptr;
            guard.lock();
            Finished.push_back(std::move(job.OnDone));
        }
    }

    Mode RunMode;
    std::mutex Lock;
    std::condition_variable Wake;
    std::deque<Job> WaitingJobs;
    std::vector<std::function<void()>> Finished;
    std::vector<std::thread> Threads;
    bool IsStopping = false;
    double MainThreadWorkSeconds = 0;
};

Workers::Workers(Mode mode) : _pool(std::make_unique<Pool>()) {
    if (currentWorkers) throw std::logic_error("a second set of workers");
    currentWorkers = this;
    _pool->RunMode = mode;
    if (mode == Mode::Repeatable) return;
    for (int i = 0; i < 3; ++i) _pool->Threads.emplace_back([pool = _pool.get()] { pool->RunJobs(); });
}

Workers::~Workers() {
    {
        std::lock_guard guard(_pool->Lock);
        // Set under the lock, so that a worker can't miss it between checking the condition and
        // going to sleep.
        _pool->IsStopping = true;
    }
    _pool->Wake.notify_all();
    for (std::thread& thread : _pool->Threads) thread.join();
    currentWorkers = nullptr;
}

Workers& Workers::Current() {
    if (!currentWorkers) throw std::logic_error("there are no workers yet");
    return *currentWorkers;
}

Workers* Workers::TryCurrent() { return currentWorkers; }

bool Workers::IsRepeatable() const { return _pool->RunMode == Mode::Repeatable; }

double Workers::MainThreadWorkSeconds() const { return _pool->MainThreadWorkSeconds; }

void Workers::Start(std::function<void()> work, std::function<void()> onDone) {
    std::lock_guard guard(_pool->Lock);
    _pool->WaitingJobs.push_back({std::move(work), std::move(onDone)});
    _pool->Wake.notify_one();
}

void Workers::DeliverResults() {
    std::vector<std::function<void()>> finished;
    if (IsRepeatable()) {
        if (_pool->WaitingJobs.empty()) return;
        // Jobs that the work itself starts land in the emptied queue and wait for the next call.
        std::deque<Pool::Job> jobs = std::exchange(_pool->WaitingJobs, {});
        double start = ThreadCpuSeconds();
        for (Pool::Job& job : jobs) {
            job.Work();
            finished.push_back(std::move(job.OnDone));
        }
        _pool->MainThreadWorkSeconds += ThreadCpuSeconds() - start;
    } else {
        std::lock_guard guard(_pool->Lock);
        if (_pool->Finished.empty()) return;
        finished = std::exchange(_pool->Finished, {});
    }
    // The lock is released by now, so `onDone` can call `Start` without a deadlock.
    for (auto& onDone : finished) onDone();
}

}  // namespace Engine
