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

// Plays single sounds, and fades and mutes the game's audio. App-wide.
class IAudio {
public:
    using Clip = std::shared_ptr<const AudioClip>;
    virtual ~IAudio() = default;

    // Plays a clip once, over whatever else is playing, after `clipDelay` seconds. A null clip makes no
    // sound.
    virtual void PlayOneShot(const Clip& clip, AudioChannelEnum channel, float clipDelay = 0,
                             float pitch = 1) = 0;
    // Plays `clip` or, if that is null, the event's usual sound.
    virtual void PlayUiOneShot(AudioUiEventEnum event, const Clip& clip = nullptr) = 0;
    virtual void PlayUiOneShot(const Clip& clip) = 0;
    virtual std::shared_ptr<AudioGroup> GetMixerGroup(AudioChannelEnum channel) const = 0;
    // Fades the main mixer over to a different state.
    virtual void SetState(AudioSnapshotEnum snapshot, float transitionSeconds = 1) = 0;
    // Bit n says whether channel n is audible. Bit 0 is ignored: `Default` is muted along with the channels
    // that share its mixer group.
    virtual void SetChannelMask(int channelMask) = 0;
};

}  // namespace Quarro
