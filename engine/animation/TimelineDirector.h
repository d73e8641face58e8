#pragma once

#include "engine/animation/Timeline.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Ref.h"

namespace Engine {

class Camera;

// Plays a timeline on its object and those below it, in the game's time.
class TimelineDirector : public ComponentOf<TimelineDirector> {
public:
    static void Describe(Description<TimelineDirector>& fields);

    // What tracks for cameras move.
    Ref<Engine::Camera> Camera;
    // 0 holds it.
    double Speed = 1;

    // Ends what was playing.
    void SetTimeline(std::shared_ptr<const Timeline> timeline);
    // From where it is.
    void Play() { _isPlaying = true; }
    void Stop() { _isPlaying = false; }
    bool IsPlaying() const { return _isPlaying; }

    // In seconds, from 0 to `Duration`.
    double Time() const { return _time; }
    void SetTime(double time);
    double Duration() const { return _timeline ? _timeline->Length : 0; }

    void OnFrame() override;
    void OnDestroyed() override { _mixers.clear(); }

private:
    struct Playing {
        const TimelineTrack* Track;
        std::unique_ptr<TimelineMixer> Mixer;
    };

    // A track that is faulty is left out. Another one may be what ends it all.
    void Begin(const TimelineTrack& track);
    void Evaluate();

    std::shared_ptr<const Timeline> _timeline;
    // Those that move time come first.
    std::vector<Playing> _mixers;
    // Of the track whose turn it is.
    std::vector<TimelineInput> _inputs;
    double _time = 0;
    bool _isPlaying = false;
};

}  // namespace Engine
