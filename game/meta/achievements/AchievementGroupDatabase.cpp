/*
 * Looks up achievements across all groups. Levels flattens the groups into one list, from which
 * GetLevelItem builds its index on first use, while GetGroupOf searches the groups directly.
 */
#include "game/meta/achievements/AchievementGroupDatabase.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(AchievementGroupDatabase, "Databases/AchievementGroupDatabase");

std::vector<const AchievementItem*> AchievementGroupDatabase::Levels() const {
    std::vector<const AchievementItem*> levels;
    for (const ItemPointer& group : All()) {
        for (const AchievementItem& level : group->Levels()) levels.push_back(&level);
    }
    return levels;
}

const AchievementItem* AchievementGroupDatabase::GetLevelItem(std::string_view itemId) const {
    if (_levelsCache.empty()) {
        // The index is built in a local map, so a duplicate id leaves the cache empty and the next
        // call throws again instead of using half an index. The keys are views of each item's
        // ResourceId, so the items must stay in place.
        std::unordered_map<std::string_view, const AchievementItem*> cache;
        for (const AchievementItem* level : Levels()) {
            if (!cache.emplace(level->ResourceId, level).second)
                throw std::logic_error("two achievements have the id \"" + level->ResourceId + "\"");
        }
        _levelsCache = std::move(cache);
    }
    auto found = _levelsCache.find(itemId);
    return found == _levelsCache.end() ? nullptr : found->second;
}

AchievementGroupDatabase::ItemPointer AchievementGroupDatabase::GetGroupOf(std::string_view itemId) const {
    return First([itemId](const AchievementGroupItem& group) {
        return std::ranges::find(group.Levels(), itemId, &AchievementItem::ResourceId) !=
               group.Levels().end();
    });
}

}  // namespace Quarro
