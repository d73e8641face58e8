#pragma once

#include "engine/audio/AudioMixer.h"

#include <memory>

namespace Engine {

// How the sounds of one source are heard. Change it at any time, it is looked at every frame. All its sounds
// end with it.
struct AudioOutput {
    AudioOutput() = default;
    AudioOutput(const AudioOutput&) = delete;
    AudioOutput& operator=(const AudioOutput&) = delete;
    ~AudioOutput();

    // None is straight to the speakers.
    std::shared_ptr<AudioGroup> Group;
    float Volume = 1;
    // 2 is an octave higher and twice as fast.
    float Pitch = 1;
    // One-shots are never repeated.
    bool Loop = false;
};

}  // namespace Engine
