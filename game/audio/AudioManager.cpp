/*
 * Plays single clips through one output per channel, and fades or mutes by moving mixers between
 * named snapshots. `Construct` has to run after the described fields are filled and before the
 * first clip, since it gives the outputs their mixer groups. Window sounds end up in `PlayOneShot`
 * too, which also turns the music down if the clip is a jingle.
 */
#include "game/audio/AudioManager.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioEngine.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(AudioManager);

// Snapshots of a channel's mixer.
NAMED_ENUM(MuteStateEnum, Normal = 0, Muted = 1)

void AudioManager::ChannelData::Describe(Description<ChannelData>& fields) {
    fields.Add("Channel", &ChannelData::Channel).Add("Group", &ChannelData::Group);
}

void AudioManager::UiSound::Describe(Description<UiSound>& fields) {
    fields.Add("Event", &UiSound::Event).Add("Clip", &UiSound::Clip);
}

void AudioManager::Describe(Description<AudioManager>& fields) {
    fields.Add("MainMixer", &AudioManager::_mainMixer)
        .Add("DefaultMixerGroup", &AudioManager::_defaultMixerGroup)
        .Add("Channels", &AudioManager::_channels)
        .Add("UiSounds", &AudioManager::_uiSounds)
        .Add("Jingles", &AudioManager::_jingles)
        .Add("MusicMixer", &AudioManager::_musicMixer);
}

void AudioManager::Construct() {
    // A channel's number is its index here and in `PlayOneShot`, so channel numbers must stay
    // below the size of `_oneShotOutputs`.
    for (std::size_t channel = 0; channel < _oneShotOutputs.size(); ++channel)
        _oneShotOutputs[channel].Group = GetMixerGroup(static_cast<AudioChannelEnum>(channel));
}

void AudioManager::PlayOneShot(const Clip& clip, AudioChannelEnum channel, float clipDelay, float pitch) {
    AudioEngine* engine = AudioEngine::Current();
    if (!clip || !engine) return;
    DuckMusicIfJingle(*clip);
    engine->Play(_oneShotOutputs[static_cast<std::size_t>(channel)], clip,
                 {.IsOneShot = true, .Pitch = pitch, .DelaySeconds = clipDelay});
}

void AudioManager::PlayUiOneShot(AudioUiEventEnum event, const Clip& clip) {
    if (clip) return PlayUiOneShot(clip);
    // The first entry for an event is used, unlike `_channels`, where the last one counts. An
    // event without an entry makes no sound.
    auto sound = std::ranges::find(_uiSounds, event, &UiSound::Event);
    if (sound != _uiSounds.end()) PlayUiOneShot(sound->Clip);
}

void AudioManager::PlayUiOneShot(const Clip& clip) {
    // The clips of window sounds are made at half the usual volume. Playing them twice at once makes up for
    // that.
    PlayOneShot(clip, AudioChannelEnum::UI, 0, 1);
    PlayOneShot(clip, AudioChannelEnum::UI, 0, 1);
}

void AudioManager::DuckMusicIfJingle(const AudioClip& clip) {
    constexpr float FadeDownSeconds = 0.15f;
    constexpr float FadeUpSeconds = 1.5f;
    // Compares addresses, not names: a clip counts as a jingle only if it is the very object
    // listed in `_jingles`.
    auto isThisClip = [&clip](const std::shared_ptr<AudioClip>& jingle) { return jingle.get() == &clip; };
    if (!_musicMixer || std::ranges::none_of(_jingles, isThisClip)) return;
    _musicMixer->TransitionTo("Aside", FadeDownSeconds);
    // Counts real time from this call. For a jingle of 4 seconds, the music is down after 0.15
    // seconds, starts to return at 4 and is back at 5.5.
    _jingleTimer = Timer(clip.Seconds(), TimeKind::Real).Subscribe([this] {
        _musicMixer->TransitionTo("Normal", FadeUpSeconds);
    });
}

std::shared_ptr<AudioGroup> AudioManager::GetMixerGroup(AudioChannelEnum channel) const {
    for (auto entry = _channels.rbegin(); entry != _channels.rend(); ++entry) {
        // An entry with a null group still counts, and gives null instead of the default group.
        // `SetChannelMask` therefore checks for null.
        if (entry->Channel == channel) return entry->Group;
    }
    return _defaultMixerGroup;
}

void AudioManager::SetState(AudioSnapshotEnum snapshot, float transitionSeconds) {
    if (!_mainMixer) return;
    if (_mainMixer->TransitionTo(EnumText(snapshot), transitionSeconds)) return;
    _mainMixer->TransitionTo(EnumText(AudioSnapshotEnum::Normal), transitionSeconds);
}

void AudioManager::SetChannelMask(int channelMask) {
    constexpr float FadeSeconds = 0.1f;
    for (const EnumNames::Entry& channel : NamesOf(AudioChannelEnum()).Entries()) {
        if (channel.Value == static_cast<int>(AudioChannelEnum::Default)) continue;
        std::shared_ptr<AudioGroup> group = GetMixerGroup(static_cast<AudioChannelEnum>(channel.Value));
        if (!group) continue;
        // The shift comes before the `&`. With mask 6 (binary 110), channel 1 gives 3 & 1 = 1 and
        // is audible, while channel 3 gives 0 and is muted.
        bool isAudible = channelMask >> channel.Value & 1;
        // The snapshot changes the group's whole mixer, so channels can be muted separately only
        // if their groups belong to different mixers.
        group->Mixer().TransitionTo(EnumText(isAudible ? MuteStateEnum::Normal : MuteStateEnum::Muted),
                                    FadeSeconds);
    }
}

}  // namespace Quarro
