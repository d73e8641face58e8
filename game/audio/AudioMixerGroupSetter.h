/*
 * Pairs audio sources with channels in described data, which `Construct` reads to route them.
 */
#pragma once

#include "engine/audio/AudioSource.h"
#include "game/audio/AudioChannelEnum.h"

#include <vector>

namespace Quarro {

class AudioContextModel;

// Assigns sources without an `AudioDirector` to their channels.
class AudioMixerGroupSetter : public ComponentOf<AudioMixerGroupSetter> {
public:
    struct AudioSourceData {
        static void Describe(Description<AudioSourceData>& fields);
        // An entry that names no channel is treated as `Default`.
        AudioChannelEnum Channel = AudioChannelEnum::Default;
        Ref<AudioSource> Source;
    };
    static void Describe(Description<AudioMixerGroupSetter>& fields);
    void Construct(AudioContextModel& contextModel);

    // Has to be filled before `Construct`; entries added afterwards keep the group they had.
    std::vector<AudioSourceData> Sounds;
};

}  // namespace Quarro
