#pragma once

#include "game/ui/AudioChannelEnum.h"
#include "game/ui/AudioSnapshotEnum.h"

#include <memory>

namespace Engine {
class AudioGroup;
}

namespace Quarro {

// The game's sound as everyone may use it. App-wide.
class IAudio {
public:
    virtual ~IAudio() = default;

    // Where the sources of this channel belong.
    virtual std::shared_ptr<AudioGroup> GetMixerGroup(AudioChannelEnum channel) const = 0;
    virtual void SetState(AudioSnapshotEnum snapshot, float transitionSeconds = 1) = 0;
};

}  // namespace Quarro
