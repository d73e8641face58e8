#pragma once

#include "game/mechanics/enemies/MechanicsFsm.h"
#include "game/mechanics/enemies/walker/WalkerIOModel.h"

namespace Quarro {

struct WalkerSettings {
    float Velocity = 0;
};

class WalkerStateFactory : public MechanicsStateFactory<WalkerStateFactory, WalkerIOModel, WalkerSettings> {
public:
    State GetDefault() override { return GetRun(); }
    State GetRun();
    State GetFall();
};

using WalkerStateBase = MechanicsStateBase<WalkerStateFactory, WalkerIOModel, WalkerSettings>;
using WalkerFsm = MechanicsFsm<WalkerStateFactory, WalkerIOModel, WalkerSettings>;

// Walks to and fro where the ground is even, or marked as a slope for walking.
class WalkerRunState : public WalkerStateBase {
public:
    using WalkerStateBase::WalkerStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    // True if he has stepped onto a slope, or has nothing to stand on: then he doesn't go on by himself.
    bool Decide();
    bool DecideOnGround();
};

class WalkerFallState : public WalkerStateBase {
public:
    using WalkerStateBase::WalkerStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

}  // namespace Quarro
