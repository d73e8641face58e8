#pragma once

#include "game/app/animation/SyncScriptedAnimation.h"

namespace Quarro::Utils::Animation {

NAMED_ENUM(LinearSwingDirection, Horizontal = 0, Vertical = 1)

// Slides back and forth along one axis, around its starting position.
class LinearSwing : public ComponentOf<LinearSwing, SyncScriptedAnimation> {
public:
    static void Describe(Description<LinearSwing>& fields);

protected:
    void InitInternal() override { _midPosition = Object().LocalPosition(); }
    float GetSelfPeriod() override;
    Sequence CreateSequenceInternal(float period) override;

private:
    LinearSwingDirection _dir = LinearSwingDirection::Horizontal;
    // Whether extent and period are picked at random between their limits. If not, `_extent` and `_period`
    // apply.
    bool _randomValues = false;
    // The distance between the two turning points.
    float _extent = 1;
    Vector2 _extentRandomLimits;
    float _period = 10;
    Vector2 _periodRandomLimits;
    Vector3 _midPosition;
    // Picked once; negative until then.
    float _randomizedPeriod = -1;
};

}  // namespace Quarro::Utils::Animation
