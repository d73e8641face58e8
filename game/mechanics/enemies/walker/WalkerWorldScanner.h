#pragma once

#include "game/mechanics/enemies/BotSight.h"
#include "game/mechanics/enemies/walker/WalkerIOModel.h"

namespace Quarro {

// Finds the ground, walls, cliffs and path blockers around a walker.
class WalkerWorldScanner {
public:
    struct Config {
        float Width = 0;
        float Height = 0;
        // Up to this distance from his nose, an obstacle is `Close`.
        float CheckDist = 0;
        // He turns `CheckDist` before an obstacle. If that leaves him less than `MinWalkDist` between two
        // obstacles, he stands still.
        float MinWalkDist = 0;
        bool IgnoreCliffs = false;
    };

    explicit WalkerWorldScanner(const Config& config) : _config(config) {}
    void Scan(const BotSight& sight, WalkerIOModel& model) const;

private:
    // Both search in `direction`, along his body and up to `PredictionDist` beyond it. `start` is the end of
    // his body where the search begins.
    ObstacleCheck FindCliff(const BotSight& sight, Vector2 start, Vector2 direction, Vector2 up) const;
    void FindObstacles(const BotSight& sight, Vector2 start, Vector2 direction, Vector2 up,
                       ObstacleCheck& wall, ObstacleCheck& blocker) const;
    ObstacleCheck Classify(SurfaceHit hit, float distanceFromMiddle) const;
    float PredictionDist() const;

    Config _config;
};

}  // namespace Quarro
