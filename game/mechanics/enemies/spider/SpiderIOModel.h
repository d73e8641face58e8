#pragma once

#include "game/mechanics/enemies/BotIOModel.h"

namespace Quarro {

struct SpiderIOModel : BotIOModel {
    // Whether he must turn back, because an entrance or exit of the level is right ahead.
    bool IsPathBlocked = false;
    std::optional<SurfaceHit> ForwardWall;
    // The surface round the corner, once his front is past the edge of the ground.
    std::optional<SurfaceHit> ForwardCliff;
};

}  // namespace Quarro
