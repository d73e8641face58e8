#include "game/services/ads/RewardedVideo.h"

#include "engine/flow/Promise.h"
#include "game/services/ads/AdsProxy.h"

namespace Quarro::Ads {

Task<bool> WatchRewardedVideo() {
    if (!AdsProxy::IsRewardedReady()) co_return false;
    Promise<bool> watched;
    auto settle = [watched](const RewardedVideoResult& result) mutable {
        watched.Set(result.Result == RewardedVideoResultEnum::Success);
    };
    AdsProxy::ShowRewardedVideo(settle);
    co_return co_await watched;
}

}  // namespace Quarro::Ads
