#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/ImpactProcessor.h"

namespace Quarro {

// Plays a sound when its body lands on the ground or runs into a wall.
class AudioImpactProcessor : public ComponentOf<AudioImpactProcessor> {
public:
    static void Describe(Description<AudioImpactProcessor>& fields);

    Ref<Rigidbody> Body;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Lower falls are silent.
    float MinVerticalHeight = 0.55f;
    // How many times faster it must have been before hitting the wall.
    float MinHorizontalAccelerationRate = 2;

    void OnFixedStep() override;

private:
    bool HasHitWall();
    bool HasHitGround();

    ImpactProcessor _impactProcessor{4};
};

}  // namespace Quarro
