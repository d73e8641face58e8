#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Workers.h"

#include <cstdint>

namespace Engine {

// What a run starts with. The same start, frames and input give the same result on every machine; robots,
// recordings and tests rely on that.
struct Beginning {
    Workers::Mode Mode = Workers::Mode::Repeatable;
    // Seeds all random numbers.
    std::uint64_t Seed = 1;
    // In a repeatable run the calendar starts here, in UTC, and advances with the frames. Otherwise it is the
    // device's.
    DateTime Date = DateTime::Of(2024, 5, 1, 12, 0, 0, DateKind::Utc);

    Beginning() = default;
    Beginning(Workers::Mode mode) : Mode(mode) {}
    // For players: never the same twice.
    static Beginning Now() {
        Beginning now(Workers::Mode::Threads);
        now.Date = DateTime::UtcNow();
        now.Seed = static_cast<std::uint64_t>(now.Date.Ticks);
        return now;
    }
};

}  // namespace Engine
