#pragma once

#include "engine/animation/Timeline.h"
#include "game/audio/AudioEventEnum.h"

namespace Quarro {

NAMED_ENUM(AudioEventTypeEnum,
           // The sound plays once.
           Trigger = 0,
           // The sound plays until the timeline clip ends.
           Toggle = 1)

struct AudioEventClip : TimelineClip {
    static void Describe(Description<AudioEventClip>& fields);

    // The chance that the sound plays, from 0 to 1.
    float Chance = 1;
    AudioEventTypeEnum Type = AudioEventTypeEnum::Trigger;
    AudioEventEnum Event = AudioEventEnum::None;
};

// The timeline track "Sound": plays sounds through the `AudioDirector` of the track's object.
class AudioEventTrack : public TimelineTrackOf<AudioEventClip> {
public:
    static void Describe(Description<AudioEventTrack>& fields);
    // A `Trigger` is skipped if the track's previous sound began less than this many real seconds ago.
    float MinDelay = 0;
    std::unique_ptr<TimelineMixer> CreateMixer(TimelineDirector& director,
                                               SceneObject& object) const override;
};

}  // namespace Quarro
