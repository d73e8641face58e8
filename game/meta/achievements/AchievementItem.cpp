/*
 * Binds an achievement's data fields, including its private reward and platform id, to the names
 * used in the asset.
 */
#include "game/meta/achievements/AchievementItem.h"

#include "engine/data/Describe.h"

namespace Quarro {

void AchievementItem::Describe(Description<AchievementItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("Condition", &AchievementItem::Condition)
        .Add("Reward", &AchievementItem::_reward)
        .Add("AndroidId", &AchievementItem::_androidId);
}

}  // namespace Quarro
