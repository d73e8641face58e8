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
    // In cells. Lower falls are silent.
    float MinVerticalHeight = 0.55f;
    // The factor by which the horizontal speed must change within two steps to count as hitting a wall.
    float MinHorizontalAccelerationRate = 2;

    void OnFixedStep() override;

private:
    bool DetectWallHit();
    bool DetectGroundHit();

    // `DetectWallHit` and `DetectGroundHit` each store the velocity, so four entries cover only two steps.
    ImpactProcessor _impactProcessor{4};
};

}  // namespace Quarro
