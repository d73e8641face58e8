#pragma once

#include "engine/audio/AudioMixer.h"
#include "engine/base/Vector2.h"

#include <memory>
#include <optional>

namespace Engine {

// How the sounds of one source are heard. May be changed at any time, as it is read every frame. Destroying
// it ends its sounds.
struct AudioOutput {
    AudioOutput() = default;
    AudioOutput(const AudioOutput&) = delete;
    AudioOutput& operator=(const AudioOutput&) = delete;
    virtual ~AudioOutput();

    // Where the sounds come from. Without a position, they are equally loud everywhere.
    virtual std::optional<Vector2> Position() const { return {}; }

    // Null means straight to the speakers.
    std::shared_ptr<AudioGroup> Group;
    float Volume = 1;
    // 2 is an octave higher and twice as fast.
    float Pitch = 1;
    // Whether the clip repeats. One-shots ignore this.
    bool Loop = false;
};

}  // namespace Engine
