#pragma once

#include "engine/audio/AudioMixer.h"
#include "engine/base/Vector2.h"

#include <memory>
#include <optional>

namespace Engine {

// How the sounds of one source are heard. Change it at any time, it is looked at every frame. All its sounds
// end with it.
struct AudioOutput {
    AudioOutput() = default;
    AudioOutput(const AudioOutput&) = delete;
    AudioOutput& operator=(const AudioOutput&) = delete;
    virtual ~AudioOutput();

    // Where it is heard from; none is everywhere.
    virtual std::optional<Vector2> Place() const { return {}; }

    // None is straight to the speakers.
    std::shared_ptr<AudioGroup> Group;
    float Volume = 1;
    // 2 is an octave higher and twice as fast.
    float Pitch = 1;
    // One-shots are never repeated.
    bool Loop = false;
};

}  // namespace Engine
