/*
 * Turns a condition, which is a counter type and a target, into a progress value that follows the
 * player's counters. CreateProgressObservable lets CounterOf pick the counter, then maps each
 * count to a new AchievementProgressData. That constructor derives the fraction and the completion
 * flag, so both always agree with the count they came from.
 */
#include "game/meta/achievements/AchievementCondition.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/flow/Operators.h"
#include "game/app/values/CurrencyEnum.h"

#include <algorithm>

namespace Quarro {

// With a target of 0 or less, a count of 0 is already complete, although Progress stays at 0.
AchievementProgressData::AchievementProgressData(int current, int total)
    : Current(current), Total(total), IsComplete(current >= total) {
    // The check prevents a division by zero, and the casts prevent an integer division: 3 of 4
    // gives 0.75 instead of 0. A count beyond the target is capped, so 150 of 100 gives 1.
    if (total > 0) Progress = std::min(static_cast<float>(current) / static_cast<float>(total), 1.0f);
}

void AchievementCondition::Describe(Description<AchievementCondition>& fields) {
    fields.Add("Type", &AchievementCondition::Type).Add("Count", &AchievementCondition::Count);
}

static ReadOnlyProperty<int> CounterOf(ConditionTypeEnum type, IEventCounter& events) {
    switch (type) {
        case ConditionTypeEnum::None:
            return ReadOnlyProperty<int>(0);
        case ConditionTypeEnum::CellsDigged:
            return events.CellsDigged;
        case ConditionTypeEnum::UnableToDig:
            return events.UnableToDig;
        case ConditionTypeEnum::Jumps:
            return events.Jumps;
        case ConditionTypeEnum::EnemiesKilled:
            return events.EnemiesKilled;
        case ConditionTypeEnum::Dynamite:
            return events.Dynamite;
        case ConditionTypeEnum::Jetpack:
            return events.Jetpack;
        case ConditionTypeEnum::HorRocket:
            return events.HorizontalRocket;
        case ConditionTypeEnum::VertRocket:
            return events.VerticalRocket;
        // The sum is recomputed when either counter changes: 3 vertical and 2 horizontal rockets
        // give 5.
        case ConditionTypeEnum::AnyRocket:
            return CombineLatest(events.VerticalRocket, events.HorizontalRocket) |
                   Select([](int vertical, int horizontal) { return vertical + horizontal; }) | ToProperty(0);
        case ConditionTypeEnum::Shield:
            return events.Shields;
        case ConditionTypeEnum::GoldSpent:
            return events.GetSpent(CurrencyEnum::Gold);
        case ConditionTypeEnum::GoldEarned:
            return events.GetEarned(CurrencyEnum::Gold);
        case ConditionTypeEnum::AdsViewed:
            return events.AdsWatched;
        // These types leave the switch for the error below, and their count stays at 0.
        case ConditionTypeEnum::EnergySpent:
        case ConditionTypeEnum::MapFullOpen:
        case ConditionTypeEnum::ExcavationsComplete:
        case ConditionTypeEnum::FriendsInvited:
            break;
    }
    Log::Error(Format("Achievement type {0} was not implemented!", type));
    return ReadOnlyProperty<int>(0);
}

ReadOnlyProperty<AchievementProgressData> AchievementCondition::CreateProgressObservable(
    IEventCounter& events) const {
    AchievementProgressData initialProgress(0, Count);
    // Spending energy returns here, before CounterOf, so it logs no error.
    if (!IsValid()) return ReadOnlyProperty<AchievementProgressData>(initialProgress);
    // The target is copied into the lambda, so the property doesn't refer back to this condition.
    return CounterOf(Type, events).AsStream() |
           Select([total = Count](int count) { return AchievementProgressData(count, total); }) |
           ToProperty(initialProgress);
}

}  // namespace Quarro
