#pragma once

#include "game/services/ads/MediationAdsAdapter.h"

#include <functional>
#include <optional>

namespace Engine {
class Device;
}

namespace Corvane::Ads {

// Shows advertisements. One for the whole run; the game uses it through `AdsProxy`.
class AdsManager {
public:
    using Callback = std::function<void(const RewardedVideoResult& result)>;

    void Construct(AdMediation& service, Device& device);

    ReadOnlyProperty<bool> IsRewardedReady() const { return _adapter->IsRewardedReady(); }
    ReadOnlyProperty<bool> IsInterstitialReady() const { return _adapter->IsInterstitialReady(); }

    // Calls back with the result. Showing another video before that replaces the callback. If no video is
    // ready, nothing happens: offer one only while `IsRewardedReady`.
    void ShowRewardedVideo(Callback callback);
    void ShowInterstitialVideo() { _adapter->ShowInterstitialVideo(); }

    // Every result, after its callback has been called.
    Subject<RewardedVideoResult> OnRewardedVideoResult;

private:
    void Report(const RewardedVideoResult& result);

    std::optional<Adapters::MediationAdsAdapter> _adapter;
    Callback _callback;
    Disposables _disposables;
};

}  // namespace Corvane::Ads
