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
        int playing = TimelineClipState::FirstPlaying(states);
        const TimelineClip* clip =
            playing == TimelineClipState::None ? nullptr : &_track.Clips[static_cast<std::size_t>(playing)];
        if (!_loop) {
            _loop = clip;
        } else if (clip != _loop || _director.Time() >= _director.Duration()) {
            constexpr double JustAfterTheStart = 0.001;
            _director.SetTime(_loop->Start + JustAfterTheStart);
        }
    }

private:
    const TimeLoopTrack& _track;
    TimelineDirector& _director;
    const TimelineClip* _loop = nullptr;
};

}  // namespace

std::unique_ptr<TimelineMixer> TimeLoopTrack::CreateMixer(TimelineDirector& director, SceneObject&) const {
    return std::make_unique<TimeLoopMixer>(*this, director);
}

}  // namespace Quarro
