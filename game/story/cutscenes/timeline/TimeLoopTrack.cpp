/*
 * Holds a timeline inside the first clip it reaches by moving the director's time back on any
 * later frame where that clip isn't the first one playing, or where the time has reached the
 * timeline's end. Before that clip, time passes untouched.
 */
#include "game/story/cutscenes/timeline/TimeLoopTrack.h"

#include "engine/animation/TimelineDirector.h"

namespace Quarro {

REGISTER_TYPE(TimelineTrack, TimeLoopTrack, "TimeLoop");

namespace {

class TimeLoopMixer : public TimelineMixer {
public:
    TimeLoopMixer(const TimeLoopTrack& track, TimelineDirector& director)
        : _track(track), _director(director) {}

    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        int playingIndex = TimelineClipState::FirstPlayingIndex(states);
        const TimelineClip* clip = playingIndex == TimelineClipState::None
                                       ? nullptr
                                       : &_track.Clips[static_cast<std::size_t>(playingIndex)];
        if (!_loopClip) {
            _loopClip = clip;
        } else if (clip != _loopClip || _director.Time() >= _director.Duration()) {
            constexpr double StartOffset = 0.001;
            _director.SetTime(_loopClip->Start + StartOffset);
        }
    }

private:
    const TimeLoopTrack& _track;
    TimelineDirector& _director;
    // Null until a clip plays, then never changed. It points into the track's `Clips`, so that
    // list must stay unchanged while the mixer lives.
    const TimelineClip* _loopClip = nullptr;
};

}  // namespace

std::unique_ptr<TimelineMixer> TimeLoopTrack::CreateMixer(TimelineDirector& director, SceneObject&) const {
    return std::make_unique<TimeLoopMixer>(*this, director);
}

}  // namespace Quarro
