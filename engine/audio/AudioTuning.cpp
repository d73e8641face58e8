/*
 * Finds the tuning of a sound by the last part of its address, and names the data fields that fill
 * the table.
 */
#include "engine/audio/AudioTuning.h"

#include "engine/data/AssetType.h"
#include "engine/data/Describe.h"

namespace Engine {

REGISTER_ASSET(AudioTuning, "sound/Tuning");

void AudioTuning::SoundTuning::Describe(Description<SoundTuning>& fields) {
    fields.Add("Volume", &SoundTuning::Volume).Add("Pitch", &SoundTuning::PitchVariation);
}

void AudioTuning::Describe(Description<AudioTuning>& fields) { fields.Add("Sounds", &AudioTuning::Sounds); }

AudioTuning::SoundTuning AudioTuning::TuningOf(std::string_view address) const {
    std::string name(address.substr(address.rfind('/') + 1));
    if (auto exact = Sounds.find(name); exact != Sounds.end()) return exact->second;
    // In "Step3" the last non-digit is at 3, so 4 characters stay: "Step". A name made only of
    // digits becomes empty.
    name.resize(name.find_last_not_of("0123456789") + 1);
    auto shared = Sounds.find(name);
    return shared == Sounds.end() ? SoundTuning() : shared->second;
}

}  // namespace Engine
