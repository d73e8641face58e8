#pragma once

#include "game/audio/AudioChannelEnum.h"
#include "game/audio/AudioSnapshotEnum.h"
#include "game/audio/AudioUiEventEnum.h"

#include <memory>

namespace Engine {
class AudioClip;
class AudioGroup;
}  // namespace Engine

namespace Quarro {

// The game's sound as everyone may use it. App-wide.
class IAudio {
public:
    using Clip = std::shared_ptr<const AudioClip>;
    virtual ~IAudio() = default;

    // Once, over whatever else plays. No clip, no sound; so it is with all of these.
    virtual void PlayOneShot(const Clip& clip, AudioChannelEnum channel, float clipDelay = 0,
                             float pitch = 1) = 0;
    // As the event always sounds, or with a clip of one's own.
    virtual void PlayUiOneShot(AudioUiEventEnum e, const Clip& clip = nullptr) = 0;
    virtual void PlayUiOneShot(const Clip& clip) = 0;
    // Where the sources of this channel belong.
    virtual std::shared_ptr<AudioGroup> GetMixerGroup(AudioChannelEnum channel) const = 0;
    virtual void SetState(AudioSnapshotEnum snapshot, float transitionSeconds = 1) = 0;
    // Bit n says whether channel n is heard. `Default` goes with the group that it has.
    virtual void SetChannelMask(int channelMask) = 0;
};

}  // namespace Quarro
