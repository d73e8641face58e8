#pragma once

#include "engine/flow/Link.h"

#include <functional>

namespace Engine {

// Runs work at a certain point of the game's loop, such as before each physics step. Each time the loop gets
// to that point, one pass runs the scheduled actions that are due, then the queued deliveries. Work added
// during a pass may run in that pass instead of the next.
class Scheduler {
public:
    virtual ~Scheduler() = default;

    // Seconds on the scheduler's own clock.
    virtual double Now() const = 0;
    // Runs the action in the next pass, or in the first one after `delaySeconds`.
    virtual void Schedule(std::function<void()> action) = 0;
    virtual void Schedule(double delaySeconds, std::function<void()> action) = 0;
    // Calls `deliver(receiver)` at the end of the next pass; first queued, first delivered. Keeps the
    // receiver alive until then, but skips it if it has been cut. Allocates nothing in steady use.
    virtual void Queue(Held<Link> receiver, void (*deliver)(Link& receiver)) = 0;
};

}  // namespace Engine
