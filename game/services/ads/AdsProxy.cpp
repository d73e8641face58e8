#include "game/services/ads/AdsProxy.h"

#include "engine/base/Log.h"

namespace Quarro::Ads {

using Corvane::Ads::AdsManager;

static AdsManager* manager = nullptr;

static Subject<RewardedVideoResult>& Results() {
    // Never destroyed, because static objects may still be subscribed when the program exits.
    static auto& results = *new Subject<RewardedVideoResult>;
    return results;
}

void AdsProxy::Construct(AdsManager& ads) {
    manager = &ads;
    _relay = ads.OnRewardedVideoResult.Subscribe(
        [](const RewardedVideoResult& result) { Results().Next(result); });
}

AdsProxy::~AdsProxy() { manager = nullptr; }

ReadOnlyProperty<bool> AdsProxy::IsRewardedReadyProp() {
    return manager ? manager->IsRewardedReady() : ReadOnlyProperty<bool>(false);
}

void AdsProxy::ShowRewardedVideo(AdsManager::Callback callback) {
    if (!manager) return Log::Warning("Rewarded video is not ready");
    manager->ShowRewardedVideo(std::move(callback));
}

void AdsProxy::ShowInterstitialVideo() {
    if (!manager) return Log::Warning("AD adapter is null");
    manager->ShowInterstitialVideo();
}

Stream<RewardedVideoResult> AdsProxy::OnRewardedVideoResult() { return Results(); }

}  // namespace Quarro::Ads
