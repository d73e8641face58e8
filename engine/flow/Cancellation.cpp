/*
 * Settles a token's promise, either through `Cancel` or through one watcher task per linked token.
 */
#include "engine/flow/Cancellation.h"

namespace Engine {

namespace {

Task<> SettleWhenCancelled(CancellationToken other, Promise<Unit> cancelled) {
    co_await other;
    cancelled.Set();
}

}  // namespace

CancellationSource::CancellationSource(std::vector<CancellationToken> others) {
    for (CancellationToken& other : others)
        _watchers.push_back(SettleWhenCancelled(std::move(other), _token._cancelled));
}

// The destructor calls this too, so the promise may already be settled.
void CancellationSource::Cancel() { _token._cancelled.Set(); }

}  // namespace Engine
