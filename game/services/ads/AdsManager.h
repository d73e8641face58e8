#pragma once

#include "game/services/ads/MediationAdsAdapter.h"

#include <functional>
#include <optional>

namespace Engine {
class Device;
}

namespace Corvane::Ads {

// Shows advertisements. There is one for the whole app; the game uses it through `AdsProxy`.
class AdsManager {
public:
    using Callback = std::function<void(const RewardedVideoResult& result)>;

    void Construct(AdMediation& service, Device& device);

    ReadOnlyProperty<bool> IsRewardedReady() const { return _adapter->IsRewardedReady(); }
    ReadOnlyProperty<bool> IsInterstitialReady() const { return _adapter->IsInterstitialReady(); }

    // Shows a video and calls back with the result. If another video is requested before the result arrives,
    // only the later callback is called. If no video is ready, `callback` is never called: offer videos only
    // while `IsRewardedReady`.
    void ShowRewardedVideo(Callback callback);
    void ShowInterstitialVideo() { _adapter->ShowInterstitialVideo(); }

    // Emits every result, after calling its callback.
    Subject<RewardedVideoResult> OnRewardedVideoResult;

private:
    void DeliverResult(const RewardedVideoResult& result);

    std::optional<Adapters::MediationAdsAdapter> _adapter;
    Callback _callback;
    Disposables _disposables;
};

}  // namespace Corvane::Ads
