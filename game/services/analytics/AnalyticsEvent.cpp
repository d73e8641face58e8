/*
 * Turns what happens in the game into named events with parameters and passes them to
 * `AnalyticsManager::ProcessEvent`. All methods end in `Fire`; those about levels go through
 * `FireLevelEvent`, which adds the parameters they share. Nothing is stored or queued here, so an
 * event fired while there is no manager is lost.
 */
#include "game/services/analytics/AnalyticsEvent.h"

#include "game/services/analytics/AnalyticsManager.h"

#include <algorithm>

namespace Corvane::Analytics {

// Takes over `parameters`, so callers pass a temporary or move their vector in.
static void Fire(std::string_view name, std::vector<EventParameter> parameters = {}) {
    AnalyticsManager::ProcessEvent({std::string(name), std::move(parameters)});
}

// Sends the level's id, then `extraParameters`, then the energy and whether there is a gamepad.
static void FireLevelEvent(std::string_view name, const std::string& levelId,
                           std::vector<EventParameter> extraParameters, int energy,
                           const Quarro::InputDevicesMapData& devicesMap) {
    // A first completion after 3 attempts with 5 energy gives `level_id`, `attempts` = 3, `energy`
    // = 5 and `gamepad`, in this order.
    extraParameters.insert(extraParameters.begin(), {"level_id", levelId});
    extraParameters.push_back({"energy", energy});
    extraParameters.push_back({"gamepad", devicesMap.HasGamepad});
    Fire(name, std::move(extraParameters));
}

void AnalyticsEvent::LevelAttempt(const std::string& levelId, int energy,
                                  const InputDevicesMapData& devicesMap) {
    FireLevelEvent("level_attempt", levelId, {}, energy, devicesMap);
}

void AnalyticsEvent::LevelFirstCompletion(const std::string& levelId, int attempts, int energy,
                                          const InputDevicesMapData& devicesMap) {
    FireLevelEvent("level_first_complete", levelId, {{"attempts", attempts}}, energy, devicesMap);
}

void AnalyticsEvent::LevelSuccess(const std::string& levelId, int energy,
                                  const InputDevicesMapData& devicesMap) {
    FireLevelEvent("level_success", levelId, {}, energy, devicesMap);
}

void AnalyticsEvent::LevelFailed(const std::string& levelId, int energy,
                                 const InputDevicesMapData& devicesMap) {
    FireLevelEvent("level_failed", levelId, {}, energy, devicesMap);
}

// Reports both outcomes under one event name and tells them apart by `success`, whereas
// `LevelSuccess` and `LevelFailed` use a name for each.
void AnalyticsEvent::LevelResult(const std::string& levelId, bool success, int energy,
                                 const InputDevicesMapData& devicesMap) {
    FireLevelEvent("level_result", levelId, {{"success", success}}, energy, devicesMap);
}

void AnalyticsEvent::TutorialStarted() { Fire("tutorial_started"); }

// The two flags are independent, so an event may report both devices or neither.
void AnalyticsEvent::TutorialDevicesMap(const InputDevicesMapData& map) {
    Fire("tutorial_devices", {{"gamepad", map.HasGamepad}, {"keyboard", map.HasKeyboard}});
}

void AnalyticsEvent::TutorialStep(int step) { Fire("tutorial_step", {{"step", step}}); }

// Uses the shared constant because `AttributionAnalyticsAdapter` compares against it to send an
// event name of its own.
void AnalyticsEvent::TutorialCompleted() { Fire(TutorialCompletedEvent); }

// `AttributionAnalyticsAdapter` looks up `currency`, `revenue` and `quantity` by these names, so a
// parameter renamed here must be renamed there too. It doesn't pass on the transaction id or the
// product.
void AnalyticsEvent::Payment(const std::string& transactionId, const std::string& product, Decimal revenue,
                             const std::string& currency, int quantity) {
    Fire(PaymentEvent, {{"transaction_id", transactionId},
                        {"product", product},
                        {"currency", currency},
                        {"revenue", revenue},
                        {"quantity", quantity}});
}

// The placement is sent as the enumerator's text in lower case, with no separator between words:
// `AddEnergy` becomes `addenergy`. Renaming an enumerator therefore also changes what is reported.
void AnalyticsEvent::RewardedAd(Quarro::RewardedPlacement placement) {
    std::string name = EnumText(placement);
    // The parameter is an `unsigned char` because `std::tolower` is undefined for negative values
    // other than `EOF`, which a plain `char` can hold.
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
    Fire("rewarded_ad_completed", {{"placement", name}});
}

void AnalyticsEvent::GateOpened(const std::string& gateId) { Fire("gate_opened", {{"gate_id", gateId}}); }

void AnalyticsEvent::VideoComplete(const std::string& videoId, double time, bool isSkipped) {
    // The time is converted to a `Decimal`, the type in which `Payment` sends its revenue.
    Fire("video_complete",
         {{"video_id", videoId}, {"time", Decimal::FromDouble(time)}, {"skipped", isSkipped}});
}

void AnalyticsEvent::CutsceneComplete(const std::string& cutsceneId) {
    Fire("cutscene_complete", {{"cutscene_id", cutsceneId}});
}

void AnalyticsEvent::AchievementComplete(const std::string& achievementItemName) {
    Fire("achievement_complete", {{"achievement", achievementItemName}});
}

}  // namespace Corvane::Analytics
