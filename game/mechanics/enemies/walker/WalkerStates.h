#pragma once

#include "game/mechanics/enemies/BotStates.h"
#include "game/mechanics/enemies/walker/WalkerIOModel.h"

namespace Quarro {

using WalkerStates = BotStates<WalkerIOModel, class WalkerRunState, class WalkerFallState>;

// Walks to and fro on ground that is even, or marked as a `WalkableSlope`.
class WalkerRunState : public WalkerStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    // Both return true if he must not take a normal step now: he has just stepped onto a slope, or begins to
    // fall.
    bool ReactToScan();
    bool ReactToGround();
};

class WalkerFallState : public WalkerStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

}  // namespace Quarro
