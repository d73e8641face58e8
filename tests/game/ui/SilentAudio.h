#pragma once

#include "game/audio/IAudio.h"

#include <vector>

namespace Quarro {

// Plays nothing, but records the UI events that a sound was requested for.
class SilentAudio : public IAudio {
public:
    void PlayOneShot(const Clip&, AudioChannelEnum, float, float) override {}
    void PlayUiOneShot(AudioUiEventEnum e, const Clip&) override { UiEvents.push_back(e); }
    void PlayUiOneShot(const Clip&) override {}
    std::shared_ptr<AudioGroup> GetMixerGroup(AudioChannelEnum) const override { return nullptr; }
    void SetState(AudioSnapshotEnum, float) override {}
    void SetChannelMask(int) override {}

    std::vector<AudioUiEventEnum> UiEvents;
};

}  // namespace Quarro
