#pragma once

#include "game/mechanics/enemies/BotStates.h"
#include "game/mechanics/enemies/walker/WalkerIOModel.h"

namespace Quarro {

using WalkerStates = BotStates<WalkerIOModel, class WalkerRunState, class WalkerFallState>;

// Walks to and fro where the ground is even, or marked as a slope for walking.
class WalkerRunState : public WalkerStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    // True if he has stepped onto a slope, or has nothing to stand on: then he doesn't go on by himself.
    bool Decide();
    bool DecideOnGround();
};

class WalkerFallState : public WalkerStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

}  // namespace Quarro
