/*
 * Forwards static calls to the one `AdsManager`, whose address `Construct` keeps in a file-wide
 * pointer until the proxy is destroyed. Without a manager, requests are logged and dropped.
 * Results are relayed through a subject that belongs to this file, so subscribers don't depend on
 * when the manager is created.
 */
#include "game/services/ads/AdsProxy.h"

#include "engine/base/Log.h"

namespace Quarro::Ads {

using Corvane::Ads::AdsManager;

static AdsManager* adsManager = nullptr;

static Subject<RewardedVideoResult>& Results() {
    // Never destroyed, because static objects may still be subscribed when the program exits.
    static auto& results = *new Subject<RewardedVideoResult>;
    return results;
}

void AdsProxy::Construct(AdsManager& ads) {
    adsManager = &ads;
    _relay = ads.OnRewardedVideoResult.Subscribe(
        [](const RewardedVideoResult& result) { Results().Next(result); });
}

AdsProxy::~AdsProxy() { adsManager = nullptr; }

ReadOnlyProperty<bool> AdsProxy::IsRewardedReadyProp() {
    return adsManager ? adsManager->IsRewardedReady() : ReadOnlyProperty<bool>(false);
}

void AdsProxy::ShowRewardedVideo(AdsManager::Callback callback) {
    // `callback` is dropped uncalled here, just as the manager does when no video is ready.
    if (!adsManager) return Log::Warning("Rewarded video is not ready");
    adsManager->ShowRewardedVideo(std::move(callback));
}

void AdsProxy::ShowInterstitialVideo() {
    if (!adsManager) return Log::Warning("AD adapter is null");
    adsManager->ShowInterstitialVideo();
}

Stream<RewardedVideoResult> AdsProxy::OnRewardedVideoResult() { return Results(); }

}  // namespace Quarro::Ads
