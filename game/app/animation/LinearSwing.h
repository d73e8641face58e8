#pragma once

#include "game/app/animation/SyncScriptedAnimation.h"

namespace Quarro::Utils::Animation {

NAMED_ENUM(LinearSwingDirection, Horizontal = 0, Vertical = 1)

// Slides to and fro along one axis, around the place where it begins.
class LinearSwing : public ComponentOf<LinearSwing, SyncScriptedAnimation> {
public:
    static void Describe(Description<LinearSwing>& fields);

protected:
    void InitInternal() override { _midPosition = Object().LocalPosition(); }
    float GetSelfPeriod() override;
    Sequence CreateSequenceInternal(float period) override;

private:
    LinearSwingDirection _dir = LinearSwingDirection::Horizontal;
    // Draws extent and period from between the limits.
    bool _randomValues = false;
    float _extent = 1;
    Vector2 _extentRandomLimits;
    float _period = 10;
    Vector2 _periodRandomLimits;
    Vector3 _midPosition;
    // Below 0 until it is drawn; then it stays.
    float _randomizedPeriod = -1;
};

}  // namespace Quarro::Utils::Animation
