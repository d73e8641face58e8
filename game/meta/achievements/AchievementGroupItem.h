#pragma once

#include "game/meta/achievements/AchievementItem.h"

#include <vector>

namespace Quarro {

// Achievements of one kind, from the easiest to the hardest. They are called the levels of the group.
struct AchievementGroupItem : IdentifiableScriptable {
    static void Describe(Description<AchievementGroupItem>& fields);

    const std::vector<AchievementItem>& Levels() const { return _levels; }
    bool IsValid() const;

private:
    std::vector<AchievementItem> _levels;
};

}  // namespace Quarro
