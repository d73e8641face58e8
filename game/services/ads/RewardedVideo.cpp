/*
 * Turns the callback of a rewarded video into a promise that a coroutine can await. Cancelled and
 * failed videos both give false, so the caller can't tell them apart.
 */
#include "game/services/ads/RewardedVideo.h"

#include "engine/flow/Promise.h"
#include "game/services/ads/AdsProxy.h"

namespace Quarro::Ads {

Task<bool> WatchRewardedVideo() {
    if (!AdsProxy::IsRewardedReady()) co_return false;
    Promise<bool> isRewardEarned;
    auto settle = [isRewardEarned](const RewardedVideoResult& result) mutable {
        isRewardEarned.Set(result.Result == RewardedVideoResultEnum::Success);
    };
    AdsProxy::ShowRewardedVideo(settle);
    co_return co_await isRewardEarned;
}

}  // namespace Quarro::Ads
