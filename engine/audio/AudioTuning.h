#pragma once

#include "engine/data/Description.h"

#include <map>
#include <string>
#include <string_view>

namespace Engine {

// The volume of each sound, and how much `AudioClip::RandomPitch` varies its pitch. There is one asset,
// "sound/Tuning", for all sounds. Any that it doesn't list are played as recorded.
struct AudioTuning {
    struct SoundTuning {
        static void Describe(Description<SoundTuning>& fields);
        float Volume = 1;
        // 0.04 is up to 4 % higher or lower.
        float PitchVariation = 0;
    };
    static void Describe(Description<AudioTuning>& fields);

    // Returns the tuning of a sound. For "sound/Step3" that is the entry "Step3" or, without one, the entry
    // "Step", which all variants share.
    SoundTuning TuningOf(std::string_view address) const;

    std::map<std::string, SoundTuning> Sounds;
};

}  // namespace Engine
