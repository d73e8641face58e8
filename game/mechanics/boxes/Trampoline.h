#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/BouncingPlatform.h"

namespace Quarro {

class CMechanics;

// Animation and sound for a trampoline; `BouncingPlatform` does the bouncing. An idle animation plays now and
// then while the trampoline isn't buried and lies still with nobody on it.
class Trampoline : public ComponentOf<Trampoline> {
public:
    static void Describe(Description<Trampoline>& fields);

    Ref<Quarro::BouncingPlatform> BouncingPlatform;
    Ref<Rigidbody> ActiveBody;
    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Average seconds between two idle animations.
    float IdlePeriod = 10;

    void OnCreated() override;
    void OnFrame() override;

private:
    bool IsAtRest() const;
    void DelayIdleAnimation();

    Held<CMechanics> _contract;
    double _nextIdleTime = 0;
};

}  // namespace Quarro
