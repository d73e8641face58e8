#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "engine/device/AdMediation.h"
#include "engine/flow/Disposables.h"
#include "engine/flow/Property.h"
#include "engine/flow/Task.h"

namespace Engine {

// What happens to advertisements: they play, can't be loaded (`Missing`), or load but can't be shown
// (`Fails`).
NAMED_ENUM(StandInAdOutcome, Plays, Missing, Fails)

// Stands in for the advertising service on a machine without one. Instead of advertisements, the game shows a
// clip of our own with a countdown, in a window that is open while `SecondsLeft` is above 0.
class StandInAds : public AdMediation {
public:
    struct Options {
        static void Describe(Description<Options>& fields);
        StandInAdOutcome Rewarded = StandInAdOutcome::Plays;
        StandInAdOutcome Interstitial = StandInAdOutcome::Plays;
        // Length of the clip. At 0, nothing is shown, and the reward comes within a frame.
        float ClipSeconds = 5;
        // How long an advertisement takes to load, in seconds.
        float LoadSeconds = 1;
    };
    explicit StandInAds(Options options) : _options(options) {}

    void Initialize(const std::string& appKey) override;
    void ShowRewardedVideo(const std::string& placement) override;
    void LoadInterstitial() override;
    void ShowInterstitial(const std::string& placement) override;
    void SetPaused(bool isPaused) override { _isPaused = isPaused; }

    // The time left of the current clip; 0 if none is playing.
    ReadOnlyProperty<float> SecondsLeft() const { return _secondsLeft; }
    float ClipSeconds() const { return _options.ClipSeconds; }
    // Closes the clip. If the player does so before its end, he gets no reward.
    void Close();

private:
    Task<> Load(bool isRewarded);
    Task<> Play();
    void Show(bool isRewarded);

    Options _options;
    bool _isPaused = false;
    bool _isShowing = false;
    // Whether the latest clip is a rewarded video.
    bool _isClipRewarded = false;
    Property<float> _secondsLeft;
    Subscription _clipPlayback;
    Disposables _disposables;
};

}  // namespace Engine
