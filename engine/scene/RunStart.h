#pragma once

#include "engine/base/DateTime.h"
#include "engine/flow/Workers.h"

#include <cstdint>

namespace Engine {

// The initial state of a run. If `Mode` is `Repeatable`, the same start, frames and input give the same
// result on every machine. Scripts, recordings and tests rely on that.
struct RunStart {
    Workers::Mode Mode = Workers::Mode::Repeatable;
    // The seed of `Random::Gameplay` and `Random::Visual`.
    std::uint64_t Seed = 1;
    // The date, in UTC, at which a repeatable run starts; it advances with the frames. Other runs use the
    // device's date.
    DateTime Date = DateTime::FromCalendar(2024, 5, 1, 12, 0, 0, DateKind::Utc);

    RunStart() = default;
    RunStart(Workers::Mode mode) : Mode(mode) {}
    // Returns the start of a player's run: with worker threads, the current date, and a seed made from
    // the date.
    static RunStart ForPlayer() {
        RunStart start(Workers::Mode::Threads);
        start.Date = DateTime::UtcNow();
        start.Seed = static_cast<std::uint64_t>(start.Date.Ticks);
        return start;
    }
};

}  // namespace Engine
