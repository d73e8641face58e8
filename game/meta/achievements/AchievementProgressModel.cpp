/*
 * Holds the saved state of each achievement by id. Validate must run after loading, since reads
 * and setters go through EntryOf, which throws if there is no entry. Each setter replaces the
 * whole entry with a changed copy, which is how observers of the map learn of the change.
 */
#include "game/meta/achievements/AchievementProgressModel.h"

#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "game/meta/achievements/AchievementGroupDatabase.h"

#include <stdexcept>

namespace Quarro {

void AchievementLifecycleData::Describe(Description<AchievementLifecycleData>& fields) {
    // These keys name the fields in the saved record, so a renamed key would no longer match
    // existing saves.
    fields.Add("s", &AchievementLifecycleData::State).Add("r", &AchievementLifecycleData::IsReported);
}

void AchievementProgressModel::Describe(Description<AchievementProgressModel>& fields) {
    fields.Add("p", &AchievementProgressModel::_progress);
}

const AchievementLifecycleData& AchievementProgressModel::EntryOf(const AchievementItem& achievement) const {
    const AchievementLifecycleData* entry = _progress.Find(achievement.ResourceId);
    if (!entry)
        throw std::out_of_range("there is no record of the achievement \"" + achievement.ResourceId + "\"");
    return *entry;
}

AchievementStateEnum AchievementProgressModel::StateOf(const AchievementItem& achievement) const {
    return EntryOf(achievement).State;
}

void AchievementProgressModel::SetAchievementComplete(const AchievementItem& achievement) {
    // SetState keeps IsReported, so completing or collecting an achievement doesn't affect whether
    // it still has to be reported.
    _progress.Set(achievement.ResourceId, EntryOf(achievement).SetState(AchievementStateEnum::RewardReady));
}
void AchievementProgressModel::SetRewardCollected(const AchievementItem& achievement) {
    _progress.Set(achievement.ResourceId, EntryOf(achievement).SetState(AchievementStateEnum::Collected));
}
void AchievementProgressModel::SetAchievementReported(const AchievementItem& achievement) {
    _progress.Set(achievement.ResourceId, EntryOf(achievement).SetReported(true));
}

// The empty entry also clears IsReported. Saved achievements that the database lacks keep their
// state.
void AchievementProgressModel::ResetAllAchievements(const AchievementGroupDatabase& achievements) {
    for (const AchievementItem* achievement : achievements.Levels())
        _progress.Set(achievement->ResourceId, {});
}

void AchievementProgressModel::Validate(const AchievementGroupDatabase& achievements) {
    for (const AchievementItem* achievement : achievements.Levels()) {
        // Existing entries are left alone, as setting them would wipe the player's saved state.
        if (!_progress.Contains(achievement->ResourceId)) _progress.Set(achievement->ResourceId, {});
    }
}

}  // namespace Quarro
