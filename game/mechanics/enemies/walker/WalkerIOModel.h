#pragma once

#include "game/mechanics/enemies/BotIOModel.h"

namespace Quarro {

// How near an obstacle is to a walker. `Predicted` is farther away than `Close`; `OutOfRange` means that the
// scan found no obstacle.
NAMED_ENUM(ObstacleDistanceEnum, Touches = 0, Close = 1, Predicted = 2, OutOfRange = 3)

struct ObstacleCheck {
    ObstacleDistanceEnum Distance = ObstacleDistanceEnum::OutOfRange;
    // `Hit.Distance` is measured from his middle.
    SurfaceHit Hit;

    bool HasObstacle() const { return Distance < ObstacleDistanceEnum::OutOfRange; }
};

struct WalkerIOModel : BotIOModel {
    // Whether the ground has the same slope under his middle and under his front.
    bool IsFlatSurface = false;
    // The ground under his rear.
    std::optional<SurfaceHit> BackGround;
    ObstacleCheck ForwardWall, BackWall;
    // Where the ground ends.
    ObstacleCheck ForwardCliff, BackCliff;
    // Where a `CBotPathBlocker` makes him turn back.
    ObstacleCheck ForwardPathBlocker, BackPathBlocker;
};

}  // namespace Quarro
