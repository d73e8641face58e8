#pragma once

#include "engine/flow/Subject.h"

#include <string>

namespace Engine {

// A service that fetches advertisements from several networks and shows them over the game: rewarded videos
// and interstitials.
class AdMediation {
public:
    struct Reward {
        std::string Name;
        int Amount = 0;
    };

    virtual ~AdMediation() = default;

    virtual void Initialize(const std::string& appKey) = 0;
    virtual void ShowRewardedVideo(const std::string& placement) = 0;
    virtual void LoadInterstitial() = 0;
    // An empty placement means the service's default.
    virtual void ShowInterstitial(const std::string& placement) = 0;
    // Called when the game goes to the background or comes back.
    virtual void SetPaused(bool isPaused) = 0;

    Subject<bool> RewardedAvailable;
    // Sent when the player has earned a reward: before `RewardedClosed` or, with some networks, up to a
    // second after it. A video that fails only sends `RewardedFailed`.
    Subject<Reward> RewardEarned;
    Subject<> RewardedClosed;
    Subject<std::string> RewardedFailed;
    Subject<> InterstitialReady;
    Subject<std::string> InterstitialFailed;
    Subject<> InterstitialClosed;
};

}  // namespace Engine
