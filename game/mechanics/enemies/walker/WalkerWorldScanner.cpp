/*
 * Measures the walker's surroundings and sorts what it finds by distance. `Scan` probes the ground
 * at three points, then searches ahead for edges, walls and blockers, and searches behind only if
 * something was found ahead. Both searches turn their raw distances into distances from his
 * middle, which `Classify` grades as seen from his nose.
 */
#include "game/mechanics/enemies/walker/WalkerWorldScanner.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Quarro {

namespace {

// How far below the top of the ground he looks for its edge, and how far above it for walls.
constexpr float CliffCheckOffset = 0.05f, WallCheckOffset = 0.05f;

// True if the directions, given as unit vectors, differ by less than one degree.
bool AreParallel(Vector2 a, Vector2 b) {
    static const float minDot = std::cos(std::numbers::pi_v<float> / 180);
    return Dot(a, b) > minDot;
}

}  // namespace

void WalkerWorldScanner::Scan(const BotSight& sight, WalkerIOModel& model) const {
    constexpr float Reach = 0.1f;
    const Vector2 up = model.UpDir, forward = model.Forward(), noseOffset = forward * (_config.Width / 2);
    const Vector2 middle = model.Position + up * (_config.Height / 2);
    const float depth = _config.Height / 2 + Reach;
    model.MidGround = sight.FindGround(middle, -up, depth);
    model.ForwardGround = sight.FindGround(middle + noseOffset, -up, depth);
    model.BackGround = sight.FindGround(middle - noseOffset, -up, depth);
    model.IsFlatSurface = model.MidGround && model.ForwardGround &&
                          AreParallel(model.MidGround->Normal, model.ForwardGround->Normal);

    const Vector2 nose = model.Position + noseOffset, tail = model.Position - noseOffset;
    // Starting at his tail rather than his nose also finds obstacles that already overlap his
    // body.
    model.ForwardCliff = FindCliff(sight, tail, forward, up);
    FindObstacles(sight, tail, forward, up, model.ForwardWall, model.ForwardPathBlocker);
    // Cleared before the early return, or results of an earlier scan would linger.
    model.BackCliff = model.BackWall = model.BackPathBlocker = {};
    // Obstacles behind him only matter if there is one ahead.
    if (!model.ForwardCliff.HasObstacle() && !model.ForwardWall.HasObstacle() &&
        !model.ForwardPathBlocker.HasObstacle())
        return;
    model.BackCliff = FindCliff(sight, nose, -forward, up);
    FindObstacles(sight, nose, -forward, up, model.BackWall, model.BackPathBlocker);
}

// Far enough to see both obstacles from the middle of the narrowest gap he may walk in. With a
// width of 0.4, `MinWalkDist` 1 and `CheckDist` 0.1, that gap is 1.2 wide, and each obstacle is (1
// - 0.4) / 2 + 0.1 = 0.4 from his body. The `max` keeps the result from dropping below
// `CheckDist`.
float WalkerWorldScanner::PredictionDist() const {
    return std::max((_config.MinWalkDist - _config.Width) / 2, 0.0f) + _config.CheckDist;
}

// With a width of 0.4 and `CheckDist` 0.1, an obstacle 0.15 from his middle is `Touches`, one at
// 0.25 is 0.05 from his nose and so `Close`, and one at 0.5 is `Predicted`. Negative distances,
// for obstacles behind his middle, become zero.
ObstacleCheck WalkerWorldScanner::Classify(SurfaceHit hit, float distanceFromMiddle) const {
    hit.Distance = std::max(distanceFromMiddle, 0.0f);
    const float distanceFromNose = hit.Distance - _config.Width / 2;
    return {distanceFromNose <= 0                   ? ObstacleDistanceEnum::Touches
            : distanceFromNose <= _config.CheckDist ? ObstacleDistanceEnum::Close
                                                    : ObstacleDistanceEnum::Predicted,
            hit};
}

ObstacleCheck WalkerWorldScanner::FindCliff(const BotSight& sight, Vector2 start, Vector2 direction,
                                            Vector2 up) const {
    if (_config.IgnoreCliffs) return {};
    const float length = PredictionDist() + _config.Width;
    const auto edge = sight.FindEdge(start + direction * length - up * CliffCheckOffset, -direction, length);
    // The search runs back from the far end, so its distance is subtracted. With a length of 0.8
    // and an edge found after 0.2, the edge is 0.8 - 0.2 - 0.2 = 0.4 from his middle.
    return edge ? Classify(*edge, length - edge->Distance - _config.Width / 2) : ObstacleCheck();
}

void WalkerWorldScanner::FindObstacles(const BotSight& sight, Vector2 start, Vector2 direction, Vector2 up,
                                       ObstacleCheck& wall, ObstacleCheck& blocker) const {
    auto isAnyType = [](BlockTypeEnum) { return true; };
    auto isNoAbyss = [](BlockTypeEnum type) { return type != BlockTypeEnum::Abyss; };
    bool (*isRelevant)(BlockTypeEnum) = isAnyType;
    // A walker who ignores cliffs must not be turned back by an abyss either.
    if (_config.IgnoreCliffs) isRelevant = isNoAbyss;
    const auto obstacles = sight.LookAhead(start + up * WallCheckOffset, direction,
                                           PredictionDist() + _config.Width, isRelevant);
    wall = obstacles.Wall ? Classify(*obstacles.Wall, obstacles.Wall->Distance - _config.Width / 2)
                          : ObstacleCheck();
    // A blocker has a distance but no surface, so its hit carries nothing else of use.
    blocker = obstacles.BlockerDistance ? Classify({}, *obstacles.BlockerDistance - _config.Width / 2)
                                        : ObstacleCheck();
}

}  // namespace Quarro
