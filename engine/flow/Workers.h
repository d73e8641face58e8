#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Stream.h"
#include "engine/flow/Task.h"

#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <variant>

namespace Engine {

// Threads for work that would hold up a frame: files, pictures, encryption. Results come back on the main
// thread, in the next frame after the work is done. There is only one `Workers` at a time.
class Workers {
public:
    enum class Mode {
        Threads,
        // The work is done on the main thread when the next frame begins, so that a run can be repeated
        // exactly.
        Repeatable,
    };
    explicit Workers(Mode mode = Mode::Threads);
    // Waits for work that has begun, and drops work that hasn't.
    ~Workers();
    static Workers& Current();
    // Returns null if no game is running.
    static Workers* TryCurrent();

    // Whether this run must be exactly repeatable: then nothing may depend on how long work takes.
    bool IsRepeatable() const;
    // In a repeatable run, the CPU time spent so far on work that other threads would have done, in seconds.
    double MainThreadWorkSeconds() const;

    // Runs `work` on another thread, then `onDone` on the main thread. Neither may throw.
    void Start(std::function<void()> work, std::function<void()> onDone);
    // Called by the frame loop. Runs `onDone` for all finished work. A repeatable run does the work first.
    void DeliverResults();

private:
    struct Pool;
    std::unique_ptr<Pool> _pool;
};

// Runs `work` on another thread and returns its result. `work` may only touch data that it holds by value.
// Dropping the task discards the result, but doesn't stop the work.
//
// Put a capturing lambda in a variable: `auto load = [path] {...}; co_await RunOnWorker(std::move(load));`
// If the lambda is written inside the `co_await`, g++ 12 destroys its captures twice.
template <class F>
Task<std::invoke_result_t<F>> RunOnWorker(F work) {
    using Result = std::invoke_result_t<F>;
    using StoredResult = std::conditional_t<std::is_void_v<Result>, std::monostate, Result>;
    struct Job {
        F Work;
        std::optional<StoredResult> Value;
        std::exception_ptr Error;
    };
    auto job = std::make_shared<Job>(Job{std::move(work), {}, {}});
    Promise<Unit> done;
    Workers::Current().Start(
        [job] {
            try {
                if constexpr (std::is_void_v<Result>) {
                    job->Work();
                    job->Value.emplace();
                } else {
                    job->Value.emplace(job->Work());
                }
            } catch (...) {
                job->Error = std::current_exception();
            }
        },
        [done]() mutable { done.Set(); });
    co_await done;
    if (job->Error) std::rethrow_exception(job->Error);
    if constexpr (!std::is_void_v<Result>) co_return std::move(*job->Value);
}

}  // namespace Engine
