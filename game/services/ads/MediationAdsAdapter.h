#pragma once

#include "engine/device/AdMediation.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "game/services/ads/AdsSettings.h"
#include "game/services/ads/RewardedVideoResult.h"

namespace Corvane::Ads::Adapters {

// Talks to the ad service: keeps an interstitial loaded, knows what is ready, and turns the events of a
// rewarded video into a single result.
class MediationAdsAdapter {
public:
    // `service` must outlive the adapter.
    MediationAdsAdapter(AdMediation& service, MediationPlatformSettings settings);

    void Init();
    void ShowRewardedVideo();
    // If `placement` is empty, the service uses its default placement.
    void ShowInterstitialVideo(const std::string& placement = {}) { _service.ShowInterstitial(placement); }
    void PauseChanged(bool isPaused) { _service.SetPaused(isPaused); }

    Subject<RewardedVideoResult> RewardedResult;
    ReadOnlyProperty<bool> IsRewardedReady() const { return _isRewardedReady; }
    ReadOnlyProperty<bool> IsInterstitialReady() const { return _isInterstitialReady; }

private:
    void FinishRewardedVideo(RewardedVideoResult result);
    void HandleRewardedClosed();
    void UpdateRewardedReady();
    void LoadInterstitialLater();

    AdMediation& _service;
    MediationPlatformSettings _settings;
    Property<bool> _isRewardedReady;
    Property<bool> _isInterstitialReady;
    // What the service says. `_isRewardedReady` is also false while `_rewardTimeout` runs.
    bool _isRewardedAvailable = false;
    bool _isRewardedResultPending = false;
    // The number of rewarded videos that have given their reward but haven't closed yet. Their closing
    // mustn't cancel the next video, which may already have been requested.
    int _closesToIgnore = 0;
    // Runs after a video has closed, while its reward may still come. Meanwhile, no other rewarded video is
    // ready.
    Subscription _rewardTimeout;
    // In seconds. Doubles with each failure, up to a minute.
    double _interstitialReloadDelay = 2;
    Subscription _interstitialReloadTimer;
    Disposables _disposables;
};

}  // namespace Corvane::Ads::Adapters
