#pragma once

#include "game/mechanics/enemies/BotIOModel.h"

namespace Quarro {

struct SpiderIOModel : BotIOModel {
    // He must turn back: a way into or out of the level is right ahead.
    bool IsPathBlocked = false;
    std::optional<SurfaceHit> ForwardWall;
    // The side face of the ground, once his front is past its edge.
    std::optional<SurfaceHit> ForwardCliff;
};

}  // namespace Quarro
