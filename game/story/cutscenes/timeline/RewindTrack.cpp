#include "game/story/cutscenes/timeline/RewindTrack.h"

#include "engine/animation/TimelineDirector.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/SceneObject.h"
#include "game/story/cutscenes/timeline/ClickDetector.h"

#include <algorithm>

namespace Quarro {

REGISTER_TYPE(TimelineTrack, RewindTrack, "Rewind");

namespace {

class RewindMixer : public TimelineMixer {
public:
    RewindMixer(const RewindTrack& track, TimelineDirector& director, ClickDetector& detector)
        : _track(track), _director(director), _lastJumpTimes(track.Clips.size(), -HUGE_VAL) {
        _clickSubscription = detector.OnClick.Subscribe([this] { OnClick(); });
    }

    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        int playingIndex = TimelineClipState::FirstPlayingIndex(states);
        if (playingIndex != TimelineClipState::None)
            _latestClipIndex = static_cast<std::size_t>(playingIndex);
    }

private:
    void OnClick() {
        if (_latestClipIndex >= _track.Clips.size()) return;
        const RewindClip& clip = _track.Clips[_latestClipIndex];
        double now = Clocks::Current().Now();
        if (now - _lastJumpTimes[_latestClipIndex] < clip.MinDelay) return;
        _lastJumpTimes[_latestClipIndex] = now;
        // Never jump back: the clip may already be over.
        _director.SetTime(std::max(_director.Time(), clip.End()));
    }

    const RewindTrack& _track;
    TimelineDirector& _director;
    // For each clip, the time in seconds when a tap last jumped to its end.
    std::vector<double> _lastJumpTimes;
    // The index of the clip that is playing or, between clips, of the previous one. Not a valid index until
    // the first clip plays.
    std::size_t _latestClipIndex = static_cast<std::size_t>(-1);
    Subscription _clickSubscription;
};

}  // namespace

void RewindClip::Describe(Description<RewindClip>& fields) {
    fields.Include<TimelineClip>().Add("MinDelay", &RewindClip::MinDelay);
}

std::unique_ptr<TimelineMixer> RewindTrack::CreateMixer(TimelineDirector& director,
                                                        SceneObject& object) const {
    return std::make_unique<RewindMixer>(*this, director, object.Need<ClickDetector>());
}

}  // namespace Quarro
