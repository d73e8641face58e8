#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/flow/Property.h"
#include "game/meta/achievements/EventCounterModel.h"

namespace Quarro {

// What an achievement counts.
NAMED_ENUM(ConditionTypeEnum, None = 0, CellsDigged = 1, UnableToDig = 2, Jumps = 3, EnemiesKilled = 4,
           MapFullOpen = 50, ExcavationsComplete = 51, Dynamite = 100, Jetpack = 101, HorRocket = 102,
           VertRocket = 103, AnyRocket = 104, Shield = 105, GoldSpent = 150, EnergySpent = 151,
           GoldEarned = 160, AdsViewed = 200, FriendsInvited = 201)

// The player's progress towards an achievement.
struct AchievementProgressData {
    AchievementProgressData() = default;
    AchievementProgressData(int current, int total);
    bool operator==(const AchievementProgressData&) const = default;

    int Current = 0;
    int Total = 0;
    // From 0 to 1.
    float Progress = 0;
    bool IsComplete = false;
};

// An achievement is complete once the counter for `Type` reaches `Count`.
struct AchievementCondition {
    static void Describe(Description<AchievementCondition>& fields);

    // False for spending energy: that isn't an achievement, as energy comes back by itself.
    bool IsValid() const { return Type != ConditionTypeEnum::EnergySpent; }
    // Returns the progress, which follows the counters in `events` and must not outlive them. For types that
    // aren't implemented, it stays at 0 and an error is logged.
    ReadOnlyProperty<AchievementProgressData> CreateProgressObservable(IEventCounter& events) const;

    ConditionTypeEnum Type = ConditionTypeEnum::None;
    int Count = 0;
};

}  // namespace Quarro
