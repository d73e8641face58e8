#pragma once

#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/meta/achievements/AchievementGroupItem.h"

namespace Quarro {

// All feats there are.
class AchievementGroupDatabase
    : public Core::Databases::IdentifiableDatabaseSingleton<AchievementGroupDatabase, AchievementGroupItem> {
public:
    // Group by group. They live as long as this.
    std::vector<const AchievementItem*> Levels() const;
    // None if there is no such feat. Throws if two feats have one id.
    const AchievementItem* GetLevelItem(std::string_view itemId) const;
    // The group that has this feat, or none.
    ItemPointer GetGroupOf(std::string_view itemId) const;

private:
    mutable std::unordered_map<std::string_view, const AchievementItem*> _levelsCache;
};

}  // namespace Quarro
