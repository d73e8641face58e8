#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Workers.h"

#include <cstdint>

namespace Engine {

// What a play begins with. The same beginning, frames and input lead to the same end on every machine;
// robots, recordings and tests live on that.
struct Beginning {
    Workers::Mode Mode = Workers::Mode::Repeatable;
    // Of all that chance decides.
    std::uint64_t Seed = 1;
    // In a play that repeats the calendar starts here, in UTC, and goes on with the frames. Otherwise it is
    // the device's.
    DateTime Date = DateTime::Of(2024, 5, 1, 12, 0, 0, DateKind::Utc);

    Beginning() = default;
    Beginning(Workers::Mode mode) : Mode(mode) {}
    // As it is for players: never the same twice.
    static Beginning Now() {
        Beginning now(Workers::Mode::Threads);
        now.Date = DateTime::UtcNow();
        now.Seed = static_cast<std::uint64_t>(now.Date.Ticks);
        return now;
    }
};

}  // namespace Engine
