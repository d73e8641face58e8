#pragma once

#include "game/mechanics/enemies/BotSight.h"
#include "game/mechanics/enemies/walker/WalkerIOModel.h"

namespace Quarro {

// What a walker knows of the ground around him.
class WalkerWorldScanner {
public:
    struct Config {
        float Width = 0;
        float Height = 0;
        // How far before his nose something is close.
        float CheckDist = 0;
        float MinWalkDist = 0;
        bool IgnoreCliffs = false;
    };

    explicit WalkerWorldScanner(const Config& config) : _config(config) {}
    void Scan(const BotSight& sight, WalkerIOModel& model) const;

private:
    // Each looks from his rear, past him and on.
    ObstacleCheck FindCliff(const BotSight& sight, Vector2 rear, Vector2 direction, Vector2 up) const;
    void FindObstacles(const BotSight& sight, Vector2 rear, Vector2 direction, Vector2 up,
                       ObstacleCheck& wall, ObstacleCheck& blocker) const;
    ObstacleCheck Sort(SurfaceHit hit, float fromMiddle) const;
    float PredictionDist() const;

    Config _config;
};

}  // namespace Quarro
