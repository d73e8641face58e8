#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"

namespace Quarro {

// Plays a sound while at least one of the wheels turns.
class RollingSound : public ComponentOf<RollingSound> {
public:
    static void Describe(Description<RollingSound>& fields);

    std::vector<Ref<Rigidbody>> Wheels;
    // Degrees per second; slower wheels are silent.
    float MinAngularSpeed = 80;
    Ref<Quarro::AudioDirector> AudioDirector;

    void OnFrame() override;

private:
    bool _isPlaying = false;
};

}  // namespace Quarro
