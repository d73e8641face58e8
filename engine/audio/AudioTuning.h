#pragma once

#include "engine/data/Description.h"

#include <map>
#include <string>
#include <string_view>

namespace Engine {

// The volume of each sound, and how much `AudioClip::RandomPitch` varies its pitch. There is one asset,
// "sound/Tuning", for all sounds. Those that it doesn't list are played as recorded.
struct AudioTuning {
    struct SoundTuning {
        static void Describe(Description<SoundTuning>& fields);
        float Volume = 1;
        // The largest change of pitch, up or down: 0.04 is 4 %.
        float PitchVariation = 0;
    };
    static void Describe(Description<AudioTuning>& fields);

    // Returns the sound's own entry or, if it has none, the entry that its numbered variants share: for
    // "sound/Step3", that is "Step3" or else "Step".
    SoundTuning TuningOf(std::string_view address) const;

    std::map<std::string, SoundTuning> Sounds;
};

}  // namespace Engine
