#pragma once

#include "game/mechanics/enemies/BotIOModel.h"

namespace Quarro {

// How near an obstacle is to a walker: at his nose, close ahead, farther ahead but still within his scan, or
// not there at all.
NAMED_ENUM(ObstacleDistanceEnum, Touches = 0, Close = 1, Predicted = 2, Far = 3)

struct ObstacleCheck {
    ObstacleDistanceEnum Distance = ObstacleDistanceEnum::Far;
    // Its distance is measured from his middle.
    SurfaceHit Hit;

    bool HasObstacle() const { return Distance < ObstacleDistanceEnum::Far; }
};

struct WalkerIOModel : BotIOModel {
    bool IsFlatSurface = false;
    std::optional<SurfaceHit> BackGround;
    ObstacleCheck ForwardWall, BackWall;
    // Where the ground ends.
    ObstacleCheck ForwardCliff, BackCliff;
    // Marked places to turn back.
    ObstacleCheck ForwardPathBlocker, BackPathBlocker;
};

}  // namespace Quarro
