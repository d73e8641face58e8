#pragma once

#include "game/services/ads/AdsManager.h"

namespace Quarro::Ads {

using Corvane::Ads::RewardedVideoResult;
using Corvane::Ads::RewardedVideoResultEnum;

// Gives the game access to advertisements:
//
//     auto reward = [&wallet = _wallet](const RewardedVideoResult& result) {
//         if (result.Result != RewardedVideoResultEnum::Success) return;
//         wallet.Add(...);
//         AnalyticsEvent::RewardedAd(RewardedPlacement::Shop);
//     };
//     if (AdsProxy::IsRewardedReady()) AdsProxy::ShowRewardedVideo(reward);
//
// The scene may be gone when the result arrives, but the player should still get his reward. The callback
// must therefore hold objects of the scene as `Ref`s, and anything else that it captures must live as long as
// the game. While there is no `AdsManager`, no video is ready.
class AdsProxy {
public:
    ~AdsProxy();
    void Construct(Corvane::Ads::AdsManager& ads);

    static bool IsRewardedReady() { return IsRewardedReadyProp().Value(); }
    static ReadOnlyProperty<bool> IsRewardedReadyProp();
    static void ShowRewardedVideo(Corvane::Ads::AdsManager::Callback callback);
    static void ShowInterstitialVideo();
    // Emits all results. Subscribing works even before the `AdsManager` exists.
    static Stream<RewardedVideoResult> OnRewardedVideoResult();

private:
    Subscription _relay;
};

}  // namespace Quarro::Ads
