#include "engine/audio/AudioTuning.h"

#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"

namespace Engine {

REGISTER_ASSET(AudioTuning, "sound/Tuning");

void AudioTuning::Sound::Describe(Description<Sound>& fields) {
    fields.Add("Volume", &Sound::Volume).Add("Pitch", &Sound::PitchVariation);
}

void AudioTuning::Describe(Description<AudioTuning>& fields) { fields.Add("Sounds", &AudioTuning::Sounds); }

AudioTuning::Sound AudioTuning::Of(std::string_view address) const {
    std::string name(address.substr(address.rfind('/') + 1));
    if (auto own = Sounds.find(name); own != Sounds.end()) return own->second;
    name.resize(name.find_last_not_of("0123456789") + 1);
    auto kind = Sounds.find(name);
    return kind == Sounds.end() ? Sound() : kind->second;
}

}  // namespace Engine
