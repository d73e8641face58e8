#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

NAMED_ENUM(RuinProgressStateEnum, Unknown = 0, InProgress = 1, Completed = 2)

// How far a ruin on the map has been dug out. Digging takes time, and goes on even while the game is closed.
struct RuinProgressData {
    static void Describe(Description<RuinProgressData>& fields);

    static RuinProgressData CreateDefault(std::string id);
    static RuinProgressData CreateStarted(std::string id, int duration);
    // For a ruin that has been dug out, with its reward waiting to be collected.
    static RuinProgressData CreateFinished(std::string id, int duration);
    // For a ruin whose reward has been collected.
    static RuinProgressData CreateCompleted(std::string id, int duration);
    static RuinProgressData Merge(const RuinProgressData& left, const RuinProgressData& right);
    RuinProgressData Speedup(int seconds) const;

    DateTime EndTime() const { return StartTime + TimeSpan::Seconds(Duration); }
    bool TimerEnded() const { return EndTime() <= DateTime::UtcNow(); }
    // Never negative.
    TimeSpan TimeLeft() const;
    bool Collectable() const { return State == RuinProgressStateEnum::InProgress && TimerEnded(); }

    std::string Id;
    RuinProgressStateEnum State = RuinProgressStateEnum::Unknown;
    DateTime StartTime;
    // In seconds.
    int Duration = 0;

    bool operator==(const RuinProgressData&) const = default;
};

}  // namespace Quarro
