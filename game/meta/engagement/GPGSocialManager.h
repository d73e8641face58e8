#pragma once

#include "game/meta/engagement/SocialManagerBase.h"

namespace Engine {
class GamesService;
}

namespace Quarro {

// Signs the player in to the platform's games service. A report that fails counts as signed out, until the
// next one works.
class GPGSocialManager : public SocialManagerBase {
public:
    void Construct(GamesService& service);

    Task<bool> Authenticate() override;
    Task<bool> ReportAchievement(const AchievementItem& achievement) override;
    // The service can't do that: always false.
    Task<bool> ResetAllAchievements() override;

private:
    GamesService* _service = nullptr;
};

}  // namespace Quarro
