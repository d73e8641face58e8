#pragma once

#include "engine/animation/Timeline.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Ref.h"

namespace Engine {

class Camera;

// Plays a timeline on its object and all descendants, in game time.
class TimelineDirector : public ComponentOf<TimelineDirector> {
public:
    static void Describe(Description<TimelineDirector>& fields);

    // The camera moved by "Camera" tracks.
    Ref<Engine::Camera> Camera;
    // 0 pauses the timeline.
    double Speed = 1;

    // Replaces the timeline and goes back to 0. Don't call this from a method that the timeline itself calls:
    // the mixer that is calling the method would be destroyed.
    void SetTimeline(std::shared_ptr<const Timeline> timeline);
    // Plays on from the current time.
    void Play() { _isPlaying = true; }
    void Stop() { _isPlaying = false; }
    bool IsPlaying() const { return _isPlaying; }

    // In seconds, from 0 to `Duration`.
    double Time() const { return _time; }
    void SetTime(double time);
    double Duration() const { return _timeline ? _timeline->Length : 0; }

    void OnFrame() override;
    void OnDestroyed() override { _playingTracks.clear(); }

private:
    struct PlayingTrack {
        const TimelineTrack* Track;
        std::unique_ptr<TimelineMixer> Mixer;
    };

    // Creates the track's mixer. A faulty track is logged and skipped, so that the others still play: one of
    // them may end the cutscene.
    void Begin(const TimelineTrack& track);
    void ProcessTracks();

    std::shared_ptr<const Timeline> _timeline;
    // Tracks that move time come first.
    std::vector<PlayingTrack> _playingTracks;
    // The states of the clips on the track being processed. A member only so that its memory is reused.
    std::vector<TimelineClipState> _clipStates;
    double _time = 0;
    bool _isPlaying = false;
};

}  // namespace Engine
