#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Stream.h"
#include "engine/flow/Task.h"

#include <vector>

namespace Engine {

// Tells a task that its result is no longer wanted. That isn't an error: `UntilCancelled`, in
// `TaskCombinators.h`, drops the task and returns no result. Code that owns a task needs no token: it can
// simply drop the task.
class CancellationToken {
public:
    // A token that is never cancelled.
    CancellationToken() = default;

    bool IsCancelled() const { return _cancelled.IsSettled(); }
    // `co_await token` waits until the token is cancelled.
    auto operator co_await() const { return _cancelled.operator co_await(); }

private:
    friend class CancellationSource;
    Promise<Unit> _cancelled;
};

// Cancels its token on request, and when it is destroyed.
class CancellationSource {
public:
    CancellationSource() = default;
    // The token is also cancelled as soon as one of `others` is.
    explicit CancellationSource(std::vector<CancellationToken> others);
    CancellationSource(const CancellationSource&) = delete;
    CancellationSource& operator=(const CancellationSource&) = delete;
    ~CancellationSource() { Cancel(); }

    // Everything that awaits the token resumes at once, inside the call.
    void Cancel();
    const CancellationToken& Token() const { return _token; }

private:
    CancellationToken _token;
    std::vector<Task<>> _watchers;
};

}  // namespace Engine
