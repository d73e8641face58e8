#pragma once

#include "engine/flow/Promise.h"
#include "engine/flow/Task.h"
#include "engine/flow/operators/Combine.h"
#include "engine/flow/operators/Values.h"

#include <stdexcept>

namespace Engine {

template <class T>
Task<T> AwaitLast(Stream<T> stream) {
    std::optional<T> latest;
    Promise<Unit> ended;
    Subscription subscription =
        stream.Subscribe([&latest](const T& value) { latest = value; },
                         [ended](const std::exception_ptr& error) mutable { ended.Fail(error); },
                         [ended]() mutable { ended.Set(); });
    co_await ended;
    if (!latest) throw std::runtime_error("the stream ended without a value");
    co_return std::move(*latest);
}

// Waits for the stream to end and returns its last value. Throws if the stream fails or ends without a value.
template <class S>
Task<ValueOf<S>> Last(const S& stream) {
    return AwaitLast<ValueOf<S>>(AsStream(stream));
}

// Waits for the stream's first value: `co_await First(window.Closed | Where(isPaid))`. Throws if the stream
// fails or ends before that.
template <class S>
Task<ValueOf<S>> First(const S& stream) {
    return Last(stream | Take(1));
}

}  // namespace Engine
