/*
 * Reduces the ad service's separate events to two ready flags and one result per rewarded video.
 * `Init` must come first, as it subscribes to the events and starts the service. A requested video
 * stays pending until a reward, a failure or a timeout after closing finishes it. Interstitials
 * run in a loop of their own: load, show, close, load again.
 */
#include "game/services/ads/MediationAdsAdapter.h"

#include "engine/flow/Operators.h"

#include <algorithm>

namespace Corvane::Ads::Adapters {

static constexpr double MinReloadSeconds = 2;
static constexpr double MaxReloadSeconds = 60;
static constexpr double RewardTimeoutSeconds = 1;

MediationAdsAdapter::MediationAdsAdapter(AdMediation& service, MediationPlatformSettings settings)
    : _service(service), _settings(std::move(settings)) {}

void MediationAdsAdapter::Init() {
    using enum RewardedVideoResultEnum;
    auto subscribe = [this](const auto& event, auto handler) {
        event.Subscribe(handler).AddTo(_disposables);
    };
    subscribe(_service.RewardedAvailable, [this](bool available) {
        _isRewardedAvailable = available;
        UpdateRewardedReady();
    });
    subscribe(_service.RewardEarned, [this](const AdMediation::Reward& reward) {
        // A reward that comes before its video closes leaves that closing still to come, so it is
        // counted as one to ignore. If the timeout is running, the video has already closed and
        // there is nothing to ignore.
        if (_isRewardedResultPending && !_rewardTimeout.IsActive()) ++_closesToIgnore;
        FinishRewardedVideo({Success, {}, reward.Name, reward.Amount});
    });
    subscribe(_service.RewardedFailed, [this](const std::string& error) {
        FinishRewardedVideo({Error, error, {}, 0});
    });
    subscribe(_service.RewardedClosed, [this] { HandleRewardedClosed(); });

    subscribe(_service.InterstitialReady, [this] {
        _isInterstitialReady.Set(true);
        // A successful load ends the series of failures, so the next failure waits 2 seconds
        // again.
        _interstitialReloadDelay = MinReloadSeconds;
    });
    subscribe(_service.InterstitialFailed, [this] { LoadInterstitialLater(); });
    subscribe(_service.InterstitialClosed, [this] {
        _isInterstitialReady.Set(false);
        _service.LoadInterstitial();
    });

    // Comes after all subscriptions, so that events raised while the service starts are handled.
    _service.Initialize(_settings.AppKey);
    _service.LoadInterstitial();
}

void MediationAdsAdapter::ShowRewardedVideo() {
    _isRewardedResultPending = true;
    _service.ShowRewardedVideo(_settings.RewardedPlacement);
}

void MediationAdsAdapter::FinishRewardedVideo(RewardedVideoResult result) {
    // The first outcome wins: a timeout, failure or reward that comes after it finds the flag
    // cleared and does nothing.
    if (!std::exchange(_isRewardedResultPending, false)) return;
    // Stopped before the flag is updated, because a running timeout counts as not ready. Both
    // happen before the result goes out, so a subscriber can request the next video at once.
    _rewardTimeout.Dispose();
    UpdateRewardedReady();
    RewardedResult.Next(result);
}

void MediationAdsAdapter::HandleRewardedClosed() {
    if (_closesToIgnore > 0) {
        --_closesToIgnore;
    } else if (_isRewardedResultPending) {
        // Closing isn't a cancellation yet, as the reward may still follow. Only after a second
        // without one does the video count as cancelled.
        _rewardTimeout = Timer(RewardTimeoutSeconds, TimeKind::Real).Subscribe([this] {
            FinishRewardedVideo({RewardedVideoResultEnum::Cancelled, {}, {}, 0});
        });
        UpdateRewardedReady();
    }
}

void MediationAdsAdapter::UpdateRewardedReady() {
    _isRewardedReady.Set(_isRewardedAvailable && !_rewardTimeout.IsActive());
}

void MediationAdsAdapter::LoadInterstitialLater() {
    // Successive failures wait 2, 4, 8, 16, 32 and then 60 seconds, because doubling 32 gives 64,
    // which is capped.
    _interstitialReloadTimer =
        Timer(_interstitialReloadDelay, TimeKind::Real).Subscribe([this] { _service.LoadInterstitial(); });
    _interstitialReloadDelay = std::min(_interstitialReloadDelay * 2, MaxReloadSeconds);
}

}  // namespace Corvane::Ads::Adapters
