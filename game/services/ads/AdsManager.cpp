/*
 * Puts a callback on top of the mediation adapter. `Construct` creates the adapter and must run
 * before the other methods, which all go through it. A request stores its callback; the result
 * comes back later through `DeliverResult`, which calls that callback and then tells the
 * subscribers.
 */
#include "game/services/ads/AdsManager.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"

namespace Corvane::Ads {

void AdsManager::Construct(AdMediation& service, Device& device) {
    _adapter.emplace(service, AdsSettings::Instance()->Mediation());
    // Subscribed before `Init`, so that no result can arrive unheard.
    _adapter->RewardedResult.Subscribe([this](const RewardedVideoResult& result) { DeliverResult(result); })
        .AddTo(_disposables);
    try {
        _adapter->Init();
    } catch (...) {
        // The game goes on without advertisements.
        Log::Exception("the start of the ads service", std::current_exception());
    }
    device.IsPaused()
        .Subscribe([this](bool isPaused) { _adapter->PauseChanged(isPaused); })
        .AddTo(_disposables);
}

void AdsManager::ShowRewardedVideo(Callback callback) {
    if (!IsRewardedReady().Value()) return Log::Warning("Rewarded video is not ready");
    // Stored before the adapter is asked, so that a result arriving during the call already finds
    // it.
    _callback = std::move(callback);
    _adapter->ShowRewardedVideo();
}

void AdsManager::DeliverResult(const RewardedVideoResult& result) {
    // Cleared before the call, as the callback may already show the next video.
    Callback callback = std::exchange(_callback, nullptr);
    // Caught here so that subscribers still get the result when the callback throws.
    try {
        if (callback) callback(result);
    } catch (...) {
        Log::Exception("the result of a rewarded video", std::current_exception());
    }
    OnRewardedVideoResult.Next(result);
}

}  // namespace Corvane::Ads
