/*
 * Takes the rhino through a loop of sleep, ready and run. `EnterState` sets up the shared
 * `IOModel` or a timer, and `FixedTick` requests the next state by assigning `NextState` from
 * `Factory`. The direction chosen on waking is handed from ready to run, and a hit sends him back
 * to sleep.
 */
#include "game/mechanics/enemies/rhino/RhinoStates.h"

#include "engine/flow/Clocks.h"

namespace Quarro {

RhinoStateFactory::State RhinoStateFactory::GetSleep() { return Make<RhinoSleepState>(); }
RhinoStateFactory::State RhinoStateFactory::GetReady(LookDirection direction) {
    return Make<RhinoReadyState>(direction);
}
RhinoStateFactory::State RhinoStateFactory::GetRun(LookDirection direction) {
    return Make<RhinoRunState>(direction);
}

void RhinoSleepState::EnterState() {
    IOModel.TargetHorizontalVelocity = 0;
    IOModel.ObstacleFilter = ObstacleFilterEnum::AliveObstacles | ObstacleFilterEnum::OtherObstacles;
    IOModel.IsObstacleHit = false;
    _sleepUntil = Clocks::Current().Now() + Settings.MinSleepDuration;
}

void RhinoSleepState::FixedTick(float) {
    // Reads and clears the flag in one step, so that one hit counts once. A hit wakes him even
    // before `_sleepUntil`, and he keeps the direction he was facing.
    if (std::exchange(IOModel.IsObstacleHit, false)) {
        NextState = Factory.GetReady(IOModel.LookDir);
    } else if (Clocks::Current().Now() >= _sleepUntil && IOModel.TargetDirection != DirectionEnum::None) {
        const bool isLeft = IOModel.TargetDirection == DirectionEnum::Left;
        NextState = Factory.GetReady(isLeft ? LookDirection::Left : LookDirection::Right);
    }
}

void RhinoReadyState::EnterState() {
    IOModel.LookDir = _direction;
    _waitUntil = Clocks::Current().Now() + Settings.ReadyDuration;
}

void RhinoReadyState::FixedTick(float) {
    if (Clocks::Current().Now() >= _waitUntil) NextState = Factory.GetRun(_direction);
}

void RhinoRunState::EnterState() {
    IOModel.TargetHorizontalVelocity = ToVector2(_direction).X;
    IOModel.ObstacleFilter = ObstacleFilterEnum::All;
    // A hit left over from an earlier state would otherwise end the run on its first tick.
    IOModel.IsObstacleHit = false;
}

void RhinoRunState::FixedTick(float) {
    if (std::exchange(IOModel.IsObstacleHit, false)) NextState = Factory.GetSleep();
}

}  // namespace Quarro
