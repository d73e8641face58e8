#pragma once

#include "game/mechanics/enemies/BotStates.h"
#include "game/mechanics/enemies/spider/SpiderIOModel.h"

namespace Quarro {

using SpiderStates = BotStates<SpiderIOModel, class SpiderRunState, class SpiderFallState>;

// Crawls along whatever surface lies ahead.
class SpiderRunState : public SpiderStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

// Falls until there is ground to hold on to again.
class SpiderFallState : public SpiderStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

}  // namespace Quarro
