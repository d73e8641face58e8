#pragma once

#include "game/app/databases/IdentifiableDatabaseSingleton.h"
#include "game/meta/achievements/AchievementGroupItem.h"

namespace Quarro {

// All achievements in the game.
class AchievementGroupDatabase
    : public Core::Databases::IdentifiableDatabaseSingleton<AchievementGroupDatabase, AchievementGroupItem> {
public:
    // Returns all achievements, group by group. The pointers are valid as long as the database.
    std::vector<const AchievementItem*> Levels() const;
    // Returns the achievement with this id, or null. Throws if two achievements have the same id.
    const AchievementItem* GetLevelItem(std::string_view itemId) const;
    // Returns the group that contains this achievement, or null.
    ItemPointer GetGroupOf(std::string_view itemId) const;

private:
    mutable std::unordered_map<std::string_view, const AchievementItem*> _levelsCache;
};

}  // namespace Quarro
