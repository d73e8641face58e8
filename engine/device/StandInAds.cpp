/*
 * Plays a timed clip in place of an advertisement and sends the events that the game expects from
 * a real service. `Load` announces availability after a delay; `Show` starts `Play`, which counts
 * down and ends in `Close`. `_isShowing` keeps a second clip from starting meanwhile.
 */
#include "engine/device/StandInAds.h"

#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"
#include "engine/flow/Clocks.h"

#include <utility>

namespace Engine {

// Settings for the clips that are shown instead of advertisements.
static const AssetRegistration<StandInAds::Options> registeredAds("stand-ins/Ads");

void StandInAds::Options::Describe(Description<Options>& fields) {
    fields.Add("Rewarded", &Options::Rewarded)
        .Add("Interstitial", &Options::Interstitial)
        .Add("ClipSeconds", &Options::ClipSeconds)
        .Add("LoadSeconds", &Options::LoadSeconds);
}

void StandInAds::Initialize(const std::string&) { _disposables.Run(Load(true), "a rewarded video"); }

void StandInAds::LoadInterstitial() { _disposables.Run(Load(false), "an advertisement"); }

Task<> StandInAds::Load(bool isRewarded) {
    // A real service never answers within the call.
    co_await Yield();
    co_await Delay(_options.LoadSeconds, TimeKind::Real);
    // A rewarded outcome other than `Missing` or `Plays` is announced as available, but fails when
    // shown.
    bool isAvailable = (isRewarded ? _options.Rewarded : _options.Interstitial) != StandInAdOutcome::Missing;
    if (isRewarded) {
        RewardedAvailable.Next(isAvailable);
    } else if (isAvailable) {
        InterstitialReady.Next();
    } else {
        InterstitialFailed.Next("There is none");
    }
}

void StandInAds::ShowRewardedVideo(const std::string&) {
    // A repeated request during a rewarded clip reaches `Show`, which ignores it. During an
    // interstitial it fails instead.
    bool isInterstitialShowing = _isShowing && !_isClipRewarded;
    if (_options.Rewarded == StandInAdOutcome::Plays && !isInterstitialShowing) return Show(true);
    RewardedFailed.Next("The video cannot be played");
}

void StandInAds::ShowInterstitial(const std::string&) {
    if (_options.Interstitial == StandInAdOutcome::Plays) Show(false);
}

void StandInAds::Show(bool isRewarded) {
    if (std::exchange(_isShowing, true)) return;
    _isClipRewarded = isRewarded;
    if (isRewarded) RewardedAvailable.Next(false);
    _clipPlayback = KeepRunning(Play(), "an advertisement");
}

Task<> StandInAds::Play() {
    // With 1 second and frames of 0.4, this shows 1, 0.6 and 0.2, then stops at -0.2. Even a
    // length of 0 yields once.
    float secondsLeft = _options.ClipSeconds;
    do {
        _secondsLeft.Set(secondsLeft);
        co_await Yield();
        if (!_isPaused) secondsLeft -= Clocks::Current().Delta(TimeKind::Real);
    } while (secondsLeft > 0);
    // The reward is sent before `Close`, so it precedes `RewardedClosed`.
    if (_isClipRewarded) RewardEarned.Next({"video", 1});
    Close();
}

void StandInAds::Close() {
    // Without a showing clip, no closing event is sent.
    if (!std::exchange(_isShowing, false)) return;
    // Move the clip out of `_clipPlayback`, because the events below may make the game show the next one.
    Subscription playback = std::move(_clipPlayback);
    _secondsLeft.Set(0);
    if (!_isClipRewarded) return InterstitialClosed.Next();
    // `Load` yields first, so its answer comes after `RewardedClosed`.
    _disposables.Run(Load(true), "a rewarded video");
    RewardedClosed.Next();
}

}  // namespace Engine
