#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Rigidbody.h"
#include "game/audio/AudioDirector.h"
#include "game/level/bodies/BouncingPlatform.h"

namespace Quarro {

class CMechanics;

// Turns a box into a trampoline: animates it and plays a sound when it throws somebody up, and plays its idle
// animation now and then while it rests in the open with nobody on it.
class Trampoline : public ComponentOf<Trampoline> {
public:
    static void Describe(Description<Trampoline>& fields);

    Ref<Quarro::BouncingPlatform> BouncingPlatform;
    Ref<Rigidbody> ActiveBody;
    Ref<Engine::Animator> Animator;
    Ref<Quarro::AudioDirector> AudioDirector;
    // Seconds between two idle animations, roughly.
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
