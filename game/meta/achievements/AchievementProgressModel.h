#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/flow/ObservableMap.h"
#include "engine/flow/Promise.h"
#include "game/Namespaces.h"

#include <string>

namespace Quarro {

class AchievementGroupDatabase;
struct AchievementItem;

NAMED_ENUM(AchievementStateEnum, InProgress = 0, RewardReady = 1, Collected = 2)

// The state of one achievement. Its setters return a changed copy.
struct AchievementLifecycleData {
    static void Describe(Description<AchievementLifecycleData>& fields);

    // Whether the achievement is complete but not yet reported to the games service.
    bool RequiresReport() const { return !IsReported && State > AchievementStateEnum::InProgress; }
    AchievementLifecycleData SetState(AchievementStateEnum state) const { return {state, IsReported}; }
    AchievementLifecycleData SetReported(bool isReported) const { return {State, isReported}; }
    bool operator==(const AchievementLifecycleData&) const = default;

    AchievementStateEnum State = AchievementStateEnum::InProgress;
    // Whether the games service has accepted the achievement.
    bool IsReported = false;
};

// The state of all achievements by id. A saved record.
class AchievementProgressModel {
public:
    using Entries = ObservableMap<std::string, AchievementLifecycleData>;
    static void Describe(Description<AchievementProgressModel>& fields);

    const Entries& Progress() const { return _progress; }
    AchievementStateEnum StateOf(const AchievementItem& achievement) const;

    // The setters and `StateOf` throw `std::out_of_range` for an achievement without an entry.
    void SetAchievementComplete(const AchievementItem& achievement);
    void SetRewardCollected(const AchievementItem& achievement);
    void SetAchievementReported(const AchievementItem& achievement);

    // Resets all achievements to their initial state, as if none had ever been completed.
    void ResetAllAchievements(const AchievementGroupDatabase& achievements);
    // Adds an entry for each achievement that has none. Entries for achievements that the game no longer has
    // are kept.
    void Validate(const AchievementGroupDatabase& achievements);

private:
    const AchievementLifecycleData& EntryOf(const AchievementItem& achievement) const;

    Entries _progress;
};

using IAchievementProgress = const AchievementProgressModel;
// Set once the player's achievements are loaded.
using AchievementProgressPromise = Promise<IAchievementProgress*>;

}  // namespace Quarro
