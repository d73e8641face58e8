#pragma once

#include "game/mechanics/enemies/BotIOModel.h"

namespace Quarro {

struct SpiderIOModel : BotIOModel {
    // He should turn back.
    bool IsPathBlocked = false;
    std::optional<SurfaceHit> ForwardWall;
    // The side of an edge that his front has passed.
    std::optional<SurfaceHit> ForwardCliff;
};

}  // namespace Quarro
