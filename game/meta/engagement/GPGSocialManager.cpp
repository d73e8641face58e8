/*
 * Passes sign-in and achievement reports on to the device's games service, and sets
 * `_isAuthenticated` from the result of each. `Construct` must come first, as both go through
 * `_service`.
 */
#include "game/meta/engagement/GPGSocialManager.h"

#include "engine/base/Log.h"
#include "engine/device/GamesService.h"
#include "game/meta/achievements/AchievementItem.h"

namespace Quarro {

void GPGSocialManager::Construct(GamesService& service) {
    _service = &service;
    _isAuthenticated.Set(service.IsSignedIn());
}

Task<bool> GPGSocialManager::Authenticate() {
    bool isSignedIn = _service->IsSignedIn();
    // Signing in is tried only if the player isn't signed in yet and a service is available.
    // Without a service the result is false.
    if (!isSignedIn && _service->IsAvailable())
        isSignedIn = co_await _service->SignIn();
    else if (!isSignedIn)
        Log::Error("There is no games service on this device");
    _isAuthenticated.Set(isSignedIn);
    co_return isSignedIn;
}

Task<bool> GPGSocialManager::ReportAchievement(const AchievementItem& achievement) {
    Task<bool> reportTask = _service->UnlockAchievement(achievement.AchievementId());
    bool isAccepted = co_await reportTask;
    _isAuthenticated.Set(isAccepted);
    co_return isAccepted;
}

Task<bool> GPGSocialManager::ResetAllAchievements() {
    Log::Error("Unable to reset achievements on Android. Please use Google Play console.");
    co_return false;
}

}  // namespace Quarro
