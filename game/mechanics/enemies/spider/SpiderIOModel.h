#pragma once

#include "game/mechanics/enemies/BotIOModel.h"

namespace Quarro {

struct SpiderIOModel : BotIOModel {
    // Whether he must turn back, because an entrance or exit of the level is right ahead.
    bool IsPathBlocked = false;
    std::optional<SurfaceHit> ForwardWall;
    // The next face of the ground, round the corner, once his front is past the edge.
    std::optional<SurfaceHit> ForwardCliff;
};

}  // namespace Quarro
