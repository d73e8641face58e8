/*
 * Builds, merges and shifts the timed progress record of a ruin. The end of a dig is not stored
 * but follows from the start time and the duration, so the wait is shortened by moving the start
 * back. `Merge` and `Speedup` leave their inputs alone and return a new record.
 */
#include "game/content/progress/RuinProgressData.h"

#include "engine/data/Describe.h"

#include <algorithm>

namespace Quarro {

void RuinProgressData::Describe(Description<RuinProgressData>& fields) {
    fields.Add("i", &RuinProgressData::Id)
        .Add("s", &RuinProgressData::State)
        .Add("st", &RuinProgressData::StartTime)
        .Add("Duration", &RuinProgressData::Duration);
}

RuinProgressData RuinProgressData::CreateDefault(std::string id) {
    return {std::move(id), RuinProgressStateEnum::Unknown, DateTime::UtcNow(), 0};
}

RuinProgressData RuinProgressData::CreateStarted(std::string id, int duration) {
    return {std::move(id), RuinProgressStateEnum::InProgress, DateTime::UtcNow(), duration};
}

// The state stays `InProgress`; with a duration of 60, the start moves a minute into the past, so
// the end time is now and `Collectable` is true at once.
RuinProgressData RuinProgressData::CreateFinished(std::string id, int duration) {
    return CreateStarted(std::move(id), duration).Speedup(duration);
}

RuinProgressData RuinProgressData::CreateCompleted(std::string id, int duration) {
    return {std::move(id), RuinProgressStateEnum::Completed, DateTime::UtcNow(), duration};
}

// The id comes from `left`, so both records must be of the same ruin. Taking the higher state
// relies on the order of the enum's values. Of two running digs the earlier start wins, so a
// speedup on one side survives: starts at 12:00 and 11:40 give 11:40.
RuinProgressData RuinProgressData::Merge(const RuinProgressData& left, const RuinProgressData& right) {
    bool areBothInProgress =
        left.State == RuinProgressStateEnum::InProgress && right.State == RuinProgressStateEnum::InProgress;
    return {left.Id, std::max(left.State, right.State),
            areBothInProgress ? std::min(left.StartTime, right.StartTime)
                              : std::max(left.StartTime, right.StartTime),
            std::max(left.Duration, right.Duration)};
}

RuinProgressData RuinProgressData::Speedup(int seconds) const {
    return {Id, State, StartTime - TimeSpan::Seconds(seconds), Duration};
}

TimeSpan RuinProgressData::TimeLeft() const { return std::max(EndTime() - DateTime::UtcNow(), TimeSpan()); }

}  // namespace Quarro
