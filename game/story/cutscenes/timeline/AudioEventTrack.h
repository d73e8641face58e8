#pragma once

#include "engine/animation/Timeline.h"
#include "game/audio/AudioEventEnum.h"

namespace Quarro {

NAMED_ENUM(AudioEventTypeEnum,
           // Is heard once.
           Trigger = 0,
           // Is heard as long as the clip plays.
           Toggle = 1)

struct AudioEventClip : TimelineClip {
    static void Describe(Description<AudioEventClip>& fields);

    float Chance = 1;
    AudioEventTypeEnum Type = AudioEventTypeEnum::Trigger;
    AudioEventEnum Event = AudioEventEnum::None;
};

// "Sound": tells an `AudioDirector` what happens.
class AudioEventTrack : public TimelineTrackOf<AudioEventClip> {
public:
    static void Describe(Description<AudioEventTrack>& fields);
    // In real seconds, between two that are heard once.
    float MinDelay = 0;
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
