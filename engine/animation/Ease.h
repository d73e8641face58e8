#pragma once

#include "engine/base/EnumNames.h"

namespace Engine {

// How a change is spread over its time: slow at its start (In), at its end (Out), or at both (InOut). InBack
// first moves a little backwards; OutBack passes the goal, then returns to it. Elastic does the same, but
// swings to and fro several times.
NAMED_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
           InOutCubic, InQuart, OutQuart, InOutQuart, InCirc, OutCirc, InOutCirc, InExpo, OutExpo, InOutExpo,
           InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack)

// The default strength of Back: it overshoots by 10 % of the change.
constexpr float DefaultOvershoot = 1.70158f;

// Returns how much of the change is done after the fraction `t` of its duration: 0 at 0, and 1 at 1.
float EasedProgress(Ease ease, float t, float overshoot = DefaultOvershoot);

}  // namespace Engine
