/*
 * Decides from the latest scan whether the walker steps on, turns, stands still, climbs onto a
 * slope or falls. `ReactToScan` first checks that some ground is left and then passes on to
 * `ReactToGround`, which weighs obstacles on both sides. Between scans he only steps forward.
 */
#include "game/mechanics/enemies/walker/WalkerStates.h"

#include <cmath>
#include <numbers>

namespace Quarro {

namespace {

// In degrees. Ground steeper than `MaxFlatAngle` must be marked as a `WalkableSlope` to be walked on;
// anything steeper than `MaxGroundAngle` isn't ground.
constexpr float MaxFlatAngle = 5, MaxGroundAngle = 80;

// Compares the normal with the world's vertical, not with his own `UpDir`. For 5 degrees the limit
// is about 0.996, so a normal with Y = 0.99, a slope of about 8 degrees, fails. A zero normal
// passes at any limit.
bool CheckAngle(Vector2 normal, float maxDegrees) {
    return normal == Vector2() || normal.Y > std::cos(maxDegrees * std::numbers::pi_v<float> / 180);
}

bool IsAnyGround(const std::optional<SurfaceHit>& hit) {
    return hit && CheckAngle(hit->Normal, MaxGroundAngle);
}
bool IsValidGround(const SurfaceHit& hit) {
    return CheckAngle(hit.Normal, hit.IsWalkableSlope ? MaxGroundAngle : MaxFlatAngle);
}
bool IsValidGround(const std::optional<SurfaceHit>& hit) { return hit && IsValidGround(*hit); }

bool CanStepOnto(const ObstacleCheck& obstacle) {
    return obstacle.Distance == ObstacleDistanceEnum::Touches && IsValidGround(obstacle.Hit);
}
// `OutOfRange` is greater than every limit passed in here, so a missing obstacle never counts as
// impassable.
bool IsImpassable(const ObstacleCheck& obstacle, ObstacleDistanceEnum maxDistance) {
    return obstacle.Distance <= maxDistance && !IsValidGround(obstacle.Hit);
}
// At equal distances the first one wins. If neither exists, the result is `second`, which then has
// no obstacle either.
const ObstacleCheck& NearestObstacle(const ObstacleCheck& first, const ObstacleCheck& second) {
    if (!first.HasObstacle()) return second;
    return second.HasObstacle() && second.Hit.Distance < first.Hit.Distance ? second : first;
}

}  // namespace

void WalkerRunState::EnterState() { IOModel.ControlMode = ControlModeEnum::Kinematic; }

void WalkerRunState::FixedTick(float deltaTime) {
    if (!std::exchange(IOModel.IsInputUpdated, false) || !ReactToScan()) IOModel.StepForward(deltaTime);
}

bool WalkerRunState::ReactToScan() {
    // Set anew on each scan, so that he walks again once he is no longer blocked on both sides.
    IOModel.TargetVelocity = Settings.Velocity;
    if (IsAnyGround(IOModel.MidGround) || IsAnyGround(IOModel.ForwardGround)) return ReactToGround();
    if (!IsAnyGround(IOModel.BackGround)) {
        NextState = Factory.GetFall();
        return true;
    }
    // Only his rear still has ground. If the face past the edge can't be walked on, he steps on
    // until his rear has left the ground too, and then falls.
    if (!CanStepOnto(IOModel.ForwardCliff)) return false;
    IOModel.SnapTo(IOModel.ForwardCliff.Hit);
    return true;
}

bool WalkerRunState::ReactToGround() {
    using enum ObstacleDistanceEnum;
    if (IsValidGround(IOModel.MidGround)) IOModel.SnapTo(*IOModel.MidGround);
    const ObstacleCheck &wall = IOModel.ForwardWall, &backWall = IOModel.BackWall;
    // The scanner clamps distances to zero, so zero means that a wall reaches his middle or
    // beyond. With walls that deep on both sides, turning would not help.
    const bool isWedged =
        wall.HasObstacle() && backWall.HasObstacle() && wall.Hit.Distance <= 0 && backWall.Hit.Distance <= 0;
    if (isWedged) return false;
    const ObstacleCheck& obstacleAhead = NearestObstacle(wall, IOModel.ForwardCliff);
    const ObstacleCheck& obstacleBehind = NearestObstacle(backWall, IOModel.BackCliff);
    const bool isBlocked = IOModel.ForwardPathBlocker.HasObstacle() || IsImpassable(obstacleAhead, Predicted);
    const bool isBlockedBehind =
        IOModel.BackPathBlocker.HasObstacle() || IsImpassable(obstacleBehind, Predicted);
    // Tested before turning, or he would flip to and fro in a narrow gap. A predicted obstacle on
    // one side alone doesn't stop him yet.
    if (isBlocked && isBlockedBehind && IOModel.IsFlatSurface) {
        IOModel.TargetVelocity = 0;
    } else if (IOModel.ForwardPathBlocker.Distance <= Close || IsImpassable(obstacleAhead, Close)) {
        IOModel.Turn();
    } else if (CanStepOnto(wall)) {
        IOModel.SnapTo(wall.Hit);
        return true;
    }
    return false;
}

void WalkerFallState::EnterState() {
    IOModel.ControlMode = ControlModeEnum::Physics;
    IOModel.TargetVelocity = 0;
}

void WalkerFallState::FixedTick(float) {
    // He may have been tilted by a slope; falling sets him upright, and the scanner probes along
    // `UpDir`.
    IOModel.UpDir = Vector2::Up();
    if (IsValidGround(IOModel.MidGround) || IsValidGround(IOModel.ForwardGround) ||
        IsValidGround(IOModel.BackGround))
        NextState = Factory.GetRun();
}

}  // namespace Quarro
