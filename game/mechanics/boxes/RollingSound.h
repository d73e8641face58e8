#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"

namespace Quarro {

// Is heard while one of the wheels turns.
class RollingSound : public ComponentOf<RollingSound> {
public:
    static void Describe(Description<RollingSound>& fields);

    std::vector<Ref<Rigidbody>> Wheels;
    // Degrees a second; slower ones are silent.
    float MinSpeed = 80;
    Ref<Quarro::AudioDirector> AudioDirector;

    void OnFrame() override;

private:
    bool _isHeard = false;
};

}  // namespace Quarro
