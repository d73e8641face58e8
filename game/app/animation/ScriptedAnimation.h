#pragma once

#include "engine/animation/ObjectTweens.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro::Utils::Animation {

NAMED_ENUM(ScriptedAnimationUpdateType, Scaled = 0, Unscaled = 1)

// Base of the small looping animations that designers add to objects: swinging signs, pulsing icons.
class ScriptedAnimation : public ComponentOf<ScriptedAnimation> {
public:
    static void Describe(Description<ScriptedAnimation>& fields);

    // Starts the animation, or starts it over.
    void StartAnimation();

    void OnCreated() override { Init(); }
    void OnStarted() override {
        if (IsAutoStart()) StartAnimation();
    }
    void OnDestroyed() override { _sequence.Kill(); }

protected:
    virtual bool IsAutoStart() const { return true; }
    virtual void Init() = 0;
    // One cycle of the animation.
    virtual Sequence CreateSequence() = 0;

private:
    ScriptedAnimationUpdateType _updateType = ScriptedAnimationUpdateType::Scaled;
    // Starts at a random point of the cycle, so that neighbouring objects don't move in step.
    bool _randomizeStart = true;
    Tween _sequence;
};

}  // namespace Quarro::Utils::Animation
