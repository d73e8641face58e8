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
        // He stands still if the two points where he would turn are less than this apart. Each is `CheckDist`
        // before an obstacle.
        float MinWalkDist = 0;
        bool IgnoreCliffs = false;
    };

    explicit WalkerWorldScanner(const Config& config) : _config(config) {}
    void Scan(const BotSight& sight, WalkerIOModel& model) const;

private:
    // `FindCliff` and `FindObstacles` search in `direction`, from `start` at one end of his body to
    // `PredictionDist` beyond the other end.
    ObstacleCheck FindCliff(const BotSight& sight, Vector2 start, Vector2 direction, Vector2 up) const;
    void FindObstacles(const BotSight& sight, Vector2 start, Vector2 direction, Vector2 up,
                       ObstacleCheck& wall, ObstacleCheck& blocker) const;
    ObstacleCheck Classify(SurfaceHit hit, float distanceFromMiddle) const;
    float PredictionDist() const;

    Config _config;
};

}  // namespace Quarro
