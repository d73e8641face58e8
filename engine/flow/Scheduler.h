#pragma once

#include "engine/flow/Link.h"

#include <functional>

namespace Engine {

// Runs work at a certain time, such as in one pass of the game's loop. Each of its turns first runs the
// scheduled actions that are due, then the queued deliveries.
class Scheduler {
public:
    virtual ~Scheduler() = default;

    // Seconds on the scheduler's own clock.
    virtual double Now() const = 0;
    // Runs the action in the next turn, or in the first one after `delaySeconds`.
    virtual void Schedule(std::function<void()> action) = 0;
    virtual void Schedule(double delaySeconds, std::function<void()> action) = 0;
    // Calls `deliver` with the receiver at the end of the next turn, in the order of the calls, unless the
    // receiver is cut by then. Keeps the receiver alive until then, and allocates nothing in steady use.
    virtual void Queue(Held<Link> receiver, void (*deliver)(Link& receiver)) = 0;
};

}  // namespace Engine
