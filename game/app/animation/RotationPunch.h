#pragma once

#include "game/app/animation/SyncScriptedAnimation.h"

namespace Quarro::Utils::Animation {

// Wobbles for `_punchPeriod` seconds in the middle of each cycle of `_fullPeriod` seconds.
class RotationPunch : public ComponentOf<RotationPunch, SyncScriptedAnimation> {
public:
    static void Describe(Description<RotationPunch>& fields);

protected:
    void InitInternal() override { _initialAngle = Object().LocalRotation(); }
    float GetSelfPeriod() override { return _fullPeriod; }
    Sequence CreateSequenceInternal(float period) override;

private:
    float _fullPeriod = 1;
    float _punchPeriod = 0.8f;
    float _punchAngle = 30;
    float _initialAngle = 0;
};

}  // namespace Quarro::Utils::Animation
