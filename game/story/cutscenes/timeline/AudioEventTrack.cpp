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
        : _track(track), _director(director) {}

    void ProcessFrame(const std::vector<TimelineClipState>& states) override {
        const AudioEventClip* heaviest = nullptr;
        float weight = 0;
        for (std::size_t i = 0; i < states.size(); ++i) {
            if (states[i].Weight <= weight) continue;
            weight = states[i].Weight;
            heaviest = &_track.Clips[i];
        }
        if (heaviest == _current) return;
        if (_current && _current->Type == AudioEventTypeEnum::Toggle) Toggle(*_current, false);
        _current = heaviest;
        if (heaviest && Random::Visual().Range(0.0f, 1.0f) <= heaviest->Chance) Send(*heaviest);
    }

private:
    void Toggle(const AudioEventClip& clip, bool isOn) {
        _director.Model().ToggleEvent.Next({clip.Event, isOn});
    }
    void Send(const AudioEventClip& clip) {
        double now = Clocks::Current().Now(TimeKind::Real);
        if (clip.Type == AudioEventTypeEnum::Toggle) {
            Toggle(clip, true);
        } else {
            if (now - _lastSendTime < _track.MinDelay) return;
            _director.Model().Event.Next(clip.Event);
        }
        _lastSendTime = now;
    }

    const AudioEventTrack& _track;
    AudioDirector& _director;
    const AudioEventClip* _current = nullptr;
    double _lastSendTime = -HUGE_VAL;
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
