#pragma once

#include "game/ui/IAudio.h"

namespace Quarro {

// Plays nothing.
class SilentAudio : public IAudio {
public:
    std::shared_ptr<AudioGroup> GetMixerGroup(AudioChannelEnum) const override { return nullptr; }
    void SetState(AudioSnapshotEnum, float) override {}
};

}  // namespace Quarro
