/*
 * Moves the spider by snapping him from surface to surface, and hands him over to physics when
 * there is none left to hold. Running and falling alternate, each judging by the surfaces in
 * `IOModel`.
 */
#include "game/mechanics/enemies/spider/SpiderStates.h"

namespace Quarro {

void SpiderRunState::EnterState() {
    IOModel.ControlMode = ControlModeEnum::Kinematic;
    IOModel.TargetVelocity = Settings.Velocity;
}

void SpiderRunState::FixedTick(float deltaTime) {
    // Each update of the input is acted on once; in the ticks between he just keeps going.
    if (!std::exchange(IOModel.IsInputUpdated, false)) {
        IOModel.StepForward(deltaTime);
    } else if (IOModel.IsPathBlocked) {
        IOModel.Turn();
    } else if (IOModel.ForwardWall) {
        // Tested before the ground, or he would walk on into the wall instead of climbing it.
        IOModel.SnapTo(*IOModel.ForwardWall);
    } else if (IOModel.MidGround) {
        IOModel.SnapTo(*IOModel.MidGround);
        IOModel.StepForward(deltaTime);
    } else if (IOModel.ForwardCliff) {
        IOModel.SnapTo(*IOModel.ForwardCliff);
    } else if (IOModel.ForwardGround) {
        IOModel.SnapTo(*IOModel.ForwardGround);
    } else {
        NextState = Factory.GetFall();
    }
}

void SpiderFallState::EnterState() {
    IOModel.UpDir = Vector2::Up();
    IOModel.ControlMode = ControlModeEnum::Physics;
    IOModel.TargetVelocity = 0;
}

void SpiderFallState::FixedTick(float) {
    if (IOModel.MidGround || IOModel.ForwardWall || IOModel.ForwardGround) NextState = Factory.GetRun();
}

}  // namespace Quarro
