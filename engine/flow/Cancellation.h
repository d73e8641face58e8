#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Stream.h"
#include "engine/flow/Task.h"

#include <vector>

namespace Engine {

// Tells a flow that its result is no longer wanted. Being cancelled is no error: see `UntilCancelled`. Where
// the flow belongs to the one who starts it, dropping its task is simpler.
class CancellationToken {
public:
    // Never cancelled.
    CancellationToken() = default;

    bool IsCancelled() const { return _cancelled.IsSettled(); }
    // `co_await token` waits until it is cancelled.
    auto operator co_await() const { return _cancelled.operator co_await(); }

private:
    friend class CancellationSource;
    Promise<Unit> _cancelled;
};

// Cancels its token when it is told to, and when it is destroyed.
class CancellationSource {
public:
    CancellationSource() = default;
    // Cancelled also as soon as one of the others is.
    explicit CancellationSource(std::vector<CancellationToken> others);
    CancellationSource(const CancellationSource&) = delete;
    CancellationSource& operator=(const CancellationSource&) = delete;
    ~CancellationSource() { Cancel(); }

    // Lets those who wait for it go on at once, inside the call.
    void Cancel();
    const CancellationToken& Token() const { return _token; }

private:
    CancellationToken _token;
    std::vector<Task<>> _links;
};

}  // namespace Engine
