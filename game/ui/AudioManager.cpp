/*
 * Maps sound channels to mixer groups and switches the main mixer between snapshots, using the
 * fields described below.
 */
#include "game/ui/AudioManager.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"

namespace Quarro {

REGISTER_COMPONENT(AudioManager);

void AudioManager::ChannelData::Describe(Description<ChannelData>& fields) {
    fields.Add("Channel", &ChannelData::Channel).Add("Group", &ChannelData::Group);
}

void AudioManager::Describe(Description<AudioManager>& fields) {
    fields.Add("MainMixer", &AudioManager::_mainMixer)
        .Add("DefaultMixerGroup", &AudioManager::_defaultMixerGroup)
        .Add("Channels", &AudioManager::_channels);
}

std::shared_ptr<AudioGroup> AudioManager::GetMixerGroup(AudioChannelEnum channel) const {
    // Searches from the back: if a channel is listed with group A and later with group B, the
    // result is B. A matching entry with a null group returns null, not the default group.
    for (auto entry = _channels.rbegin(); entry != _channels.rend(); ++entry) {
        if (entry->Channel == channel) return entry->Group;
    }
    return _defaultMixerGroup;
}

void AudioManager::SetState(AudioSnapshotEnum snapshot, float transitionSeconds) {
    if (!_mainMixer) return;
    // Snapshots are looked up by the text of the enum value, so the names in the mixer must match
    // it.
    if (_mainMixer->TransitionTo(EnumText(snapshot), transitionSeconds)) return;
    _mainMixer->TransitionTo(EnumText(AudioSnapshotEnum::Normal), transitionSeconds);
}

}  // namespace Quarro
