#pragma once

#include "game/app/values/LookDirection.h"

namespace Quarro {

// Flags for the kinds of obstacles that a rhino reacts to.
NAMED_ENUM(ObstacleFilterEnum, None = 0, Tiles = 1, AliveObstacles = 2, OtherObstacles = 4, All = 255)

constexpr ObstacleFilterEnum operator|(ObstacleFilterEnum a, ObstacleFilterEnum b) {
    return static_cast<ObstacleFilterEnum>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool Has(ObstacleFilterEnum filter, ObstacleFilterEnum part) {
    return (static_cast<int>(filter) & static_cast<int>(part)) != 0;
}

// The data that a rhino's states exchange with his body.
struct RhinoIOModel {
    // --- What he senses ---
    // The direction in which he sees somebody: left, right or none.
    DirectionEnum TargetDirection = DirectionEnum::None;
    bool IsObstacleHit = false;

    // --- What he does ---
    LookDirection LookDir = LookDirection::Left;
    ObstacleFilterEnum ObstacleFilter = ObstacleFilterEnum::None;
    // From -1 (full speed to the left) to 1 (full speed to the right). The actual velocity catches up after a
    // moment.
    float TargetHorizontalVelocity = 0;
    float ActualHorizontalVelocity = 0;
};

}  // namespace Quarro
