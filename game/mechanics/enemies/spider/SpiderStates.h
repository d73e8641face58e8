#pragma once

#include "game/mechanics/enemies/BotStates.h"
#include "game/mechanics/enemies/spider/SpiderIOModel.h"

namespace Quarro {

using SpiderStates = BotStates<SpiderIOModel, class SpiderRunState, class SpiderFallState>;

// Crawls on along whatever he finds before him.
class SpiderRunState : public SpiderStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

// Has nothing left to hold on to.
class SpiderFallState : public SpiderStates::Base {
public:
    using MechanicsStateBase::MechanicsStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

}  // namespace Quarro
