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

// How far one feat has come. A value: each change gives a new one.
struct AchievementLifecycleData {
    static void Describe(Description<AchievementLifecycleData>& fields);

    // Done, and the games service doesn't know it yet.
    bool RequiresReport() const { return !IsReported && State > AchievementStateEnum::InProgress; }
    AchievementLifecycleData SetState(AchievementStateEnum state) const { return {state, IsReported}; }
    AchievementLifecycleData SetReported(bool isReported) const { return {State, isReported}; }
    bool operator==(const AchievementLifecycleData&) const = default;

    AchievementStateEnum State = AchievementStateEnum::InProgress;
    // The games service has accepted it.
    bool IsReported = false;
};

// How far all feats have come, by their ids; a record.
class AchievementProgressModel {
public:
    using Entries = ObservableMap<std::string, AchievementLifecycleData>;
    static void Describe(Description<AchievementProgressModel>& fields);

    const Entries& Progress() const { return _progress; }
    AchievementStateEnum StateOf(const AchievementItem& achievement) const;

    // Throw `std::out_of_range` for a feat that has no entry yet.
    void SetAchievementComplete(const AchievementItem& achievement);
    void SetRewardCollected(const AchievementItem& achievement);
    void SetAchievementReported(const AchievementItem& achievement);

    // As if nobody had done any of them.
    void ResetAllAchievements(const AchievementGroupDatabase& achievements);
    // Adds the feats that it doesn't know yet. Those that the game no longer has stay.
    void Validate(const AchievementGroupDatabase& achievements);

private:
    const AchievementLifecycleData& At(const AchievementItem& achievement) const;

    Entries _progress;
};

using IAchievementProgress = const AchievementProgressModel;
// There once the player's feats are loaded.
using AchievementProgressPromise = Promise<IAchievementProgress*>;

}  // namespace Quarro
