#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/ImpactProcessor.h"

namespace Quarro {

// Lets it be heard when its body falls on the ground or runs against a wall.
class AudioImpactProcessor : public ComponentOf<AudioImpactProcessor> {
public:
    static void Describe(Description<AudioImpactProcessor>& fields);

    Ref<Rigidbody> Body;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Lower falls are not heard.
    float MinVerticalHeight = 0.55f;
    // How much faster it was before the wall.
    float MinHorizontalAccelerationRate = 2;

    void OnFixedStep() override;

private:
    bool HasHitWall();
    bool HasHitGround();

    ImpactProcessor _impactProcessor{4};
};

}  // namespace Quarro
