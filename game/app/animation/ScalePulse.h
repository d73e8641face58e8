#pragma once

#include "game/app/animation/SyncScriptedAnimation.h"

namespace Quarro::Utils::Animation {

// Grows or shrinks to a different size and back.
class ScalePulse : public ComponentOf<ScalePulse, SyncScriptedAnimation> {
public:
    static void Describe(Description<ScalePulse>& fields);

protected:
    float GetSelfPeriod() override { return _period; }
    Sequence CreateSequenceInternal(float period) override;

private:
    float _period = 10;
    Vector2 _target{1, 1};
};

}  // namespace Quarro::Utils::Animation
