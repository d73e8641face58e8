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

// Threads for work that would hold up a frame: files, pictures, ciphers. Results come back on the main
// thread, in the next frame after the work is done. One at a time exists.
class Workers {
public:
    enum class Mode {
        Threads,
        // The work is done on the main thread when the next frame begins, so that a run can be repeated
        // to the letter.
        Repeatable,
    };
    explicit Workers(Mode mode = Mode::Threads);
    // Waits for the work that has begun; drops the rest.
    ~Workers();
    static Workers& Current();
    // Null where no game runs.
    static Workers* TryCurrent();

    // Whether this run must be able to happen again to the letter: then nothing may depend on how long work
    // takes.
    bool IsRepeatable() const;
    // What other threads would have done in a repeatable run, in seconds of the processor so far.
    double RepeatableSeconds() const;

    // Does `work` elsewhere, then `done` on the main thread. Neither may throw.
    void Start(std::function<void()> work, std::function<void()> done);
    // The loop's part: hands over what is done.
    void DeliverDone();

private:
    struct Pool;
    std::unique_ptr<Pool> _pool;
};

// Runs `work` on another thread and gives its result. It may only touch what it holds by value; if the task
// is dropped, the result is dropped too.
//
// Give a lambda that captures a name first: `auto load = [path] {...}; co_await OnWorker(std::move(load));`
// Written inside the `co_await`, g++ 12 destroys its captures twice.
template <class F>
Task<std::invoke_result_t<F>> OnWorker(F work) {
    using Result = std::invoke_result_t<F>;
    using Stored = std::conditional_t<std::is_void_v<Result>, std::monostate, Result>;
    struct Job {
        F Work;
        std::optional<Stored> Value;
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
