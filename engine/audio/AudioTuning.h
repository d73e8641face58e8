#pragma once

#include "engine/data/Description.h"

#include <map>
#include <string>
#include <string_view>

namespace Engine {

// How loud each sound is, and how much its pitch differs from one time to the next, whoever plays it. One
// asset for all, "sound/Tuning"; what it leaves out is played as its file has it.
struct AudioTuning {
    struct Sound {
        static void Describe(Description<Sound>& fields);
        float Volume = 1;
        // 0.04 is up to 4 % higher or lower.
        float Pitch = 0;
    };
    static void Describe(Description<AudioTuning>& fields);

    // That of "sound/Step3" stands under "Step3", or else under "Step", with its sisters.
    Sound Of(std::string_view address) const;

    std::map<std::string, Sound> Sounds;
};

}  // namespace Engine
