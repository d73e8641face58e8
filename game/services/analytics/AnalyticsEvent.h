#pragma once

#include "engine/base/Decimal.h"
#include "engine/base/EnumNames.h"
#include "game/app/values/InputDevicesMapData.h"

#include <string>

namespace Quarro {

// What a rewarded video was watched for.
NAMED_ENUM(RewardedPlacement, Ruin = 0, Shop = 1, AddEnergy = 2, LevelRewardX2 = 3)

}  // namespace Quarro

namespace Corvane::Analytics {

// Reports what has happened in the game: `AnalyticsEvent::GateOpened(gate.Id);`
// Never fails, and does nothing if there is no `AnalyticsManager`.
class AnalyticsEvent {
public:
    using InputDevicesMapData = Quarro::InputDevicesMapData;

    static void LevelAttempt(const std::string& levelId, int energy, const InputDevicesMapData& devicesMap);
    // `attempts` includes the successful one.
    static void LevelFirstCompletion(const std::string& levelId, int attempts, int energy,
                                     const InputDevicesMapData& devicesMap);
    static void LevelSuccess(const std::string& levelId, int energy, const InputDevicesMapData& devicesMap);
    static void LevelFailed(const std::string& levelId, int energy, const InputDevicesMapData& devicesMap);
    static void LevelResult(const std::string& levelId, bool success, int energy,
                            const InputDevicesMapData& devicesMap);

    static void TutorialStarted();
    static void TutorialDevicesMap(const InputDevicesMapData& map);
    static void TutorialStep(int step);
    static void TutorialCompleted();

    static void Payment(const std::string& transactionId, const std::string& product, Decimal revenue,
                        const std::string& currency, int quantity = 1);
    static void RewardedAd(Quarro::RewardedPlacement placement);
    static void GateOpened(const std::string& gateId);
    // `time` is in seconds.
    static void VideoComplete(const std::string& videoId, double time, bool isSkipped);
    static void CutsceneComplete(const std::string& cutsceneId);
    static void AchievementComplete(const std::string& achievementItemName);
};

}  // namespace Corvane::Analytics
