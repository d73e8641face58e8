#pragma once

#include "engine/animation/ObjectTweens.h"
#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro::Utils::Animation {

NAMED_ENUM(ScriptedAnimationUpdateType, Scaled = 0, Unscaled = 1)

// Base of the small endless motions that a designer gives to things: signs that swing, icons that pulse.
class ScriptedAnimation : public ComponentOf<ScriptedAnimation> {
public:
    static void Describe(Description<ScriptedAnimation>& fields);

    // Starts it anew from where the object is.
    void StartAnimation();

    void OnCreated() override { Init(); }
    void OnStarted() override {
        if (IsAutoStart()) StartAnimation();
    }
    void OnDestroyed() override { _sequence.Kill(); }

protected:
    virtual bool IsAutoStart() const { return true; }
    virtual void Init() = 0;
    // One round of it.
    virtual Sequence CreateSequence() = 0;

private:
    ScriptedAnimationUpdateType _updateType = ScriptedAnimationUpdateType::Scaled;
    // Begins somewhere within the round, so that several don't move as one.
    bool _randomizeStart = true;
    Tween _sequence;
};

}  // namespace Quarro::Utils::Animation
