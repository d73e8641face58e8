#pragma once

#include "engine/device/AdMediation.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "game/services/ads/AdsSettings.h"
#include "game/services/ads/RewardedVideoResult.h"

namespace Corvane::Ads::Adapters {

// Keeps an interstitial loaded, knows what is ready, and gives each rewarded video exactly one result.
class MediationAdsAdapter {
public:
    // The service must live longer.
    MediationAdsAdapter(AdMediation& service, MediationPlatformSettings settings);

    void Init();
    void ShowRewardedVideo();
    // At the service's own placement if it is empty.
    void ShowInterstitialVideo(const std::string& placement = {}) { _service.ShowInterstitial(placement); }
    void PauseChanged(bool isPaused) { _service.SetPaused(isPaused); }

    Subject<RewardedVideoResult> RewardedResult;
    ReadOnlyProperty<bool> IsRewardedReady() const { return _isRewardedReady; }
    ReadOnlyProperty<bool> IsInterstitialReady() const { return _isInterstitialReady; }

private:
    void Report(RewardedVideoResult result);
    void WaitForReward();
    void UpdateReady();
    void LoadInterstitialLater();

    AdMediation& _service;
    MediationPlatformSettings _settings;
    Property<bool> _isRewardedReady;
    Property<bool> _isInterstitialReady;
    bool _isRewardedAvailable = false;
    // A video was asked for and has no result yet.
    bool _isRewardedPending = false;
    // Videos that have paid and are still to close. By then the next one may have been asked for.
    int _paidAndOpen = 0;
    // Runs while a video is closed and may still pay. No other is ready until then.
    Subscription _rewardWait;
    // In seconds; doubles with each failure.
    double _interstitialReloadDelay = 2;
    Subscription _interstitialReloadTimer;
    Disposables _disposables;
};

}  // namespace Corvane::Ads::Adapters
