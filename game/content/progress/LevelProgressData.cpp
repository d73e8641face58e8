/*
 * Creates, merges and corrects the progress records of levels. The factory functions differ in
 * which dates they set and in `IsResult`, which decides in `Merge` whose `ItemsCompleted` counts.
 * Most other fields can only grow in a merge, while `Validate` can also lower the stars.
 */
#include "game/content/progress/LevelProgressData.h"

#include "engine/data/Describe.h"
#include "game/app/tools/DateTimeUtils.h"

#include <algorithm>

namespace Quarro {

using Corvane::SDK::Utils::DateTimeUtils::MinimalValidDate;

// The keys are the names used in saved records. Members can be renamed freely, but a changed key
// would no longer match existing records.
void LevelProgressData::Describe(Description<LevelProgressData>& fields) {
    fields.Add("i", &LevelProgressData::Id)
        .Add("s", &LevelProgressData::State)
        .Add("st", &LevelProgressData::Stars)
        .Add("a", &LevelProgressData::Attempts)
        .Add("ic", &LevelProgressData::ItemsCompleted)
        .Add("o", &LevelProgressData::Opened)
        .Add("f", &LevelProgressData::FirstPlay)
        .Add("l", &LevelProgressData::LastPlay);
}

LevelProgressData LevelProgressData::CreateDefault(std::string id) {
    return {.Id = std::move(id), .IsResult = false};
}

LevelProgressData LevelProgressData::CreateOpenedNonCompleted(std::string id) {
    // `FirstPlay` and `LastPlay` keep their default, because opening a level isn't playing it.
    return {.Id = std::move(id),
            .State = LevelProgressStateEnum::NotCompleted,
            .Opened = DateTime::UtcNow(),
            .IsResult = false};
}

LevelProgressData LevelProgressData::CreatePlayedNonCompleted(std::string id, int attempts) {
    DateTime now = DateTime::UtcNow();
    // The values follow the order in which the members are declared, so reordering the members
    // would break this.
    return {std::move(id), LevelProgressStateEnum::NotCompleted, 0, attempts, false, now, now, now, false};
}

LevelProgressData LevelProgressData::CreateResult(std::string id, LevelProgressStateEnum state, int stars,
                                                  bool itemsCompleted) {
    DateTime now = DateTime::UtcNow();
    return {std::move(id), state, stars, 1, itemsCompleted, now, now, now, true};
}

LevelProgressData LevelProgressData::CreateCompleted(std::string id, int stars, int attempts,
                                                     bool itemsCompleted) {
    // Takes the dates and `IsResult` from `CreateResult`, then replaces its attempt count of 1.
    LevelProgressData result =
        CreateResult(std::move(id), LevelProgressStateEnum::Completed, stars, itemsCompleted);
    result.Attempts = attempts;
    return result;
}

LevelProgressData LevelProgressData::Merge(const LevelProgressData& oldData,
                                           const LevelProgressData& newData) {
    // Both records must be of the same level. The states compare by number: 0, 5, 10. Attempts
    // aren't added up: 4 old ones and a result with 1 give 4. A new result without all items
    // clears an old `ItemsCompleted`, so the order of the arguments matters.
    return {oldData.Id,
            std::max(oldData.State, newData.State),
            std::max(oldData.Stars, newData.Stars),
            std::max(oldData.Attempts, newData.Attempts),
            newData.IsResult ? newData.ItemsCompleted : oldData.ItemsCompleted,
            MinimalValidDate(oldData.Opened, newData.Opened),
            MinimalValidDate(oldData.FirstPlay, newData.FirstPlay),
            std::max(oldData.LastPlay, newData.LastPlay),
            oldData.IsResult || newData.IsResult};
}

// Leaves the state, attempts and dates as they are.
bool LevelProgressData::Validate(int stars, bool itemsCompleted) {
    if (Stars == stars && ItemsCompleted == itemsCompleted) return false;
    Stars = stars;
    ItemsCompleted = itemsCompleted;
    return true;
}

}  // namespace Quarro
