#pragma once

#include "game/services/ads/AdsManager.h"

namespace Quarro::Ads {

using Corvane::Ads::RewardedVideoResult;
using Corvane::Ads::RewardedVideoResultEnum;

// The game's one door to advertisements:
//
//     if (AdsProxy::IsRewardedReady()) AdsProxy::ShowRewardedVideo([this](const RewardedVideoResult& result)
//     {
//         if (result.Result != RewardedVideoResultEnum::Success) return;
//         GiveReward();
//         AnalyticsEvent::RewardedAd(RewardedPlacement::Shop);
//     });
//
// The callback comes later and must not outlive what it speaks to. Where no ads run, nothing is ever ready.
class AdsProxy {
public:
    ~AdsProxy();
    void Construct(Corvane::Ads::AdsManager& manager);

    static bool IsRewardedReady() { return IsRewardedReadyProp().Value(); }
    static ReadOnlyProperty<bool> IsRewardedReadyProp();
    static void ShowRewardedVideo(Corvane::Ads::AdsManager::Callback callback);
    static void ShowInterstitialVideo();
    // All results, also for who subscribes before there are any ads.
    static Stream<RewardedVideoResult> OnRewardedVideoResult();

private:
    Subscription _relay;
};

}  // namespace Quarro::Ads
