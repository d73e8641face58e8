#pragma once

#include "engine/audio/AudioMixer.h"
#include "engine/audio/AudioOutput.h"
#include "engine/flow/Subscription.h"
#include "engine/scene/ComponentType.h"
#include "game/audio/IAudio.h"

#include <array>
#include <vector>

namespace Quarro {

// The game's sound. Its template, "sound/AudioManager", sets each channel's mixer group and the sounds of
// windows.
class AudioManager : public ComponentOf<AudioManager>, public IAudio {
public:
    struct ChannelData {
        static void Describe(Description<ChannelData>& fields);
        AudioChannelEnum Channel = AudioChannelEnum::Default;
        std::shared_ptr<AudioGroup> Group;
    };
    struct UiSound {
        static void Describe(Description<UiSound>& fields);
        AudioUiEventEnum Event = AudioUiEventEnum::OpenWindow;
        std::shared_ptr<AudioClip> Clip;
    };
    static void Describe(Description<AudioManager>& fields);
    void Construct();

    void PlayOneShot(const Clip& clip, AudioChannelEnum channel, float clipDelay, float pitch) override;
    void PlayUiOneShot(AudioUiEventEnum event, const Clip& clip) override;
    void PlayUiOneShot(const Clip& clip) override;
    // If a channel is listed twice, the last entry is used. Unlisted channels use the default group.
    std::shared_ptr<AudioGroup> GetMixerGroup(AudioChannelEnum channel) const override;
    // If the mixer has no such snapshot, it changes to `Normal`.
    void SetState(AudioSnapshotEnum snapshot, float transitionSeconds) override;
    void SetChannelMask(int channelMask) override;

private:
    void DuckMusicIfJingle(const AudioClip& clip);

    std::shared_ptr<AudioMixer> _mainMixer;
    std::shared_ptr<AudioGroup> _defaultMixerGroup;
    std::vector<ChannelData> _channels;
    std::vector<UiSound> _uiSounds;
    // Short pieces of music, such as the one for a won level. While one plays, the background music is turned
    // down.
    std::vector<std::shared_ptr<AudioClip>> _jingles;
    // The mixer of the background music.
    std::shared_ptr<AudioMixer> _musicMixer;
    Subscription _jingleTimer;
    // Each channel has its own, in the channel's mixer group, so that muting one channel doesn't silence the
    // others.
    std::array<AudioOutput, 6> _oneShotOutputs;
};

}  // namespace Quarro
