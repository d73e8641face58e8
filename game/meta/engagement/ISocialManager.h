#pragma once

#include "engine/flow/Property.h"
#include "engine/flow/Task.h"
#include "game/Namespaces.h"

namespace Quarro {

struct AchievementItem;

// The player's account with the platform's games service, where friends can see his achievements.
class ISocialManager {
public:
    virtual ~ISocialManager() = default;

    virtual ReadOnlyProperty<bool> IsAuthenticated() const = 0;
    // All three return whether they succeeded.
    virtual Task<bool> Authenticate() = 0;
    virtual Task<bool> ReportAchievement(const AchievementItem& achievement) = 0;
    virtual Task<bool> ResetAllAchievements() = 0;
};

}  // namespace Quarro
