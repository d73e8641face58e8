#pragma once

#include "game/app/animation/ScriptedAnimation.h"

namespace Quarro::Utils::Animation {

// Tilts the object now and then, as if by a gust of wind, and lets it swing back.
class WindAngularSwing : public ComponentOf<WindAngularSwing, ScriptedAnimation> {
public:
    static void Describe(Description<WindAngularSwing>& fields);

protected:
    void Init() override { _initialRotation = Object().LocalRotation(); }
    Sequence CreateSequence() override;

private:
    float _angle = 7;
    float _swingTime = 3.5f;
    float _minPauseTime = 0;
    float _maxPauseTime = 5;
    bool _overrideDefaultEase = false;
    Ease _overridedDefaultEase = Ease::OutQuad;
    float _initialRotation = 0;
};

}  // namespace Quarro::Utils::Animation
