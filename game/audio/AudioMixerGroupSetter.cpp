/*
 * Gives each listed source the mixer group of its channel, looked up through the audio context.
 * This happens once, in `Construct`. Every entry needs a source by then, because it is used
 * without a check.
 */
#include "game/audio/AudioMixerGroupSetter.h"

#include "engine/scene/RegisterComponent.h"
#include "game/audio/AudioContextModel.h"

namespace Quarro {

REGISTER_COMPONENT(AudioMixerGroupSetter);

void AudioMixerGroupSetter::AudioSourceData::Describe(Description<AudioSourceData>& fields) {
    fields.Add("Channel", &AudioSourceData::Channel).Add("Source", &AudioSourceData::Source);
}

void AudioMixerGroupSetter::Describe(Description<AudioMixerGroupSetter>& fields) {
    fields.Add("Sounds", &AudioMixerGroupSetter::Sounds);
}

void AudioMixerGroupSetter::Construct(AudioContextModel& contextModel) {
    for (const AudioSourceData& sound : Sounds)
        sound.Source->Group = contextModel.Audio->GetMixerGroup(sound.Channel);
}

}  // namespace Quarro
