/*
 * Describes a group's levels for loading and checks them.
 */
#include "game/meta/achievements/AchievementGroupItem.h"

#include "engine/data/AssetType.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(AchievementGroupItem, "items/achievements");

void AchievementGroupItem::Describe(Description<AchievementGroupItem>& fields) {
    fields.Include<IdentifiableScriptable>().Require("Levels", &AchievementGroupItem::_levels);
}

// One invalid level makes the whole group invalid, while a group without levels is valid.
bool AchievementGroupItem::IsValid() const {
    return std::ranges::all_of(_levels, [](const AchievementItem& item) { return item.IsValid(); });
}

}  // namespace Quarro
