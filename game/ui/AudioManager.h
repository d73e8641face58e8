#pragma once

#include "engine/audio/AudioMixer.h"
#include "engine/scene/ComponentType.h"
#include "game/ui/IAudio.h"

#include <vector>

namespace Quarro {

// Knows the mixers. On a template of its own, which says which group each channel has. Sounds of windows and
// single sounds join it here when the first window brings some.
class AudioManager : public ComponentOf<AudioManager>, public IAudio {
public:
    struct ChannelData {
        static void Describe(Description<ChannelData>& fields);
        AudioChannelEnum Channel = AudioChannelEnum::Default;
        std::shared_ptr<AudioGroup> Group;
    };
    static void Describe(Description<AudioManager>& fields);

    // The last entry of a channel counts; one without any has the default group.
    std::shared_ptr<AudioGroup> GetMixerGroup(AudioChannelEnum channel) const override;
    // A mixer without this snapshot goes back to normal.
    void SetState(AudioSnapshotEnum snapshot, float transitionSeconds) override;

private:
    std::shared_ptr<AudioMixer> _mainMixer;
    std::shared_ptr<AudioGroup> _defaultMixerGroup;
    std::vector<ChannelData> _channels;
};

}  // namespace Quarro
