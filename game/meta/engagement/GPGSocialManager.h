#pragma once

#include "game/meta/engagement/SocialManagerBase.h"

namespace Engine {
class GamesService;
}

namespace Quarro {

// Signs the player in to the platform's games service. After a failed report he counts as signed out, until
// he signs in again or a report succeeds.
class GPGSocialManager : public SocialManagerBase {
public:
    void Construct(GamesService& service);

    Task<bool> Authenticate() override;
    Task<bool> ReportAchievement(const AchievementItem& achievement) override;
    // Always returns false: the service can't reset achievements.
    Task<bool> ResetAllAchievements() override;

private:
    GamesService* _service = nullptr;
};

}  // namespace Quarro
