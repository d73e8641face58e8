/*
 * Turns the clips of a timeline track into events on the `AudioDirector`'s model. In each frame
 * the mixer finds the clip with the greatest weight, and acts only when that clip differs from the
 * previous frame's. A `Trigger` sends one event when its clip takes over; a `Toggle` sends "on"
 * then, and "off" when another clip or none takes over.
 */
#include "game/story/cutscenes/timeline/AudioEventTrack.h"

#include "engine/base/Random.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/SceneObject.h"
#include "game/audio/AudioDirector.h"

namespace Quarro {

REGISTER_TYPE(TimelineTrack, AudioEventTrack, "Sound");

namespace {

class AudioEventMixer : public TimelineMixer {
public:
    AudioEventMixer(const AudioEventTrack& track, AudioDirector& director)
        : _track(track), _audioDirector(director) {}

    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        const AudioEventClip* heaviestClip = nullptr;
        float maxWeight = 0;
        for (std::size_t i = 0; i < states.size(); ++i) {
            // A clip of weight 0 is never chosen, and of equal clips the first wins: weights 0,
            // 0.5 and 0.5 select index 1.
            if (states[i].Weight <= maxWeight) continue;
            maxWeight = states[i].Weight;
            heaviestClip = &_track.Clips[i];
        }
        if (heaviestClip == _currentClip) return;
        if (_currentClip && _currentClip->Type == AudioEventTypeEnum::Toggle) Toggle(*_currentClip, false);
        // Stored before the draw and whatever its result, so that chance is drawn once each time a
        // clip takes over. Otherwise a clip with a `Chance` of 0.25 would be drawn again in every
        // frame and would almost surely sound.
        _currentClip = heaviestClip;
        if (heaviestClip && Random::Visual().Range(0.0f, 1.0f) <= heaviestClip->Chance)
            StartSound(*heaviestClip);
    }

private:
    void Toggle(const AudioEventClip& clip, bool isOn) {
        _audioDirector.Model().ToggleEvent.Next({clip.Event, isOn});
    }
    void StartSound(const AudioEventClip& clip) {
        double now = Clocks::Current().Now(TimeKind::Real);
        if (clip.Type == AudioEventTypeEnum::Toggle) {
            Toggle(clip, true);
        } else {
            // A skipped trigger doesn't move `_lastStartTime`. With a `MinDelay` of 0.5 and a
            // sound at 10.0, a trigger at 10.3 is dropped, but one at 10.5 plays.
            if (now - _lastStartTime < _track.MinDelay) return;
            _audioDirector.Model().Event.Next(clip.Event);
        }
        _lastStartTime = now;
    }

    const AudioEventTrack& _track;
    AudioDirector& _audioDirector;
    const AudioEventClip* _currentClip = nullptr;
    // Minus infinity, so that no `MinDelay` can hold back the track's first sound.
    double _lastStartTime = -HUGE_VAL;
};

}  // namespace

void AudioEventClip::Describe(Description<AudioEventClip>& fields) {
    fields.Include<TimelineClip>()
        .Add("Chance", &AudioEventClip::Chance)
        .Add("Type", &AudioEventClip::Type)
        .Require("Event", &AudioEventClip::Event);
}

void AudioEventTrack::Describe(Description<AudioEventTrack>& fields) {
    fields.Include<TimelineTrackOf<AudioEventClip>>().Add("MinDelay", &AudioEventTrack::MinDelay);
}

std::unique_ptr<TimelineMixer> AudioEventTrack::CreateMixer(TimelineDirector&, SceneObject& object) const {
    return std::make_unique<AudioEventMixer>(*this, object.Need<AudioDirector>());
}

}  // namespace Quarro
