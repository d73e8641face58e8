#pragma once

#include "game/mechanics/enemies/MechanicsFsm.h"
#include "game/mechanics/enemies/spider/SpiderIOModel.h"

namespace Quarro {

struct SpiderSettings {
    float Velocity = 0;
};

class SpiderStateFactory : public MechanicsStateFactory<SpiderStateFactory, SpiderIOModel, SpiderSettings> {
public:
    State GetDefault() override { return GetRun(); }
    State GetRun();
    State GetFall();
};

using SpiderStateBase = MechanicsStateBase<SpiderStateFactory, SpiderIOModel, SpiderSettings>;
using SpiderFsm = MechanicsFsm<SpiderStateFactory, SpiderIOModel, SpiderSettings>;

// Crawls on along whatever he finds before him.
class SpiderRunState : public SpiderStateBase {
public:
    using SpiderStateBase::SpiderStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

// Has nothing left to hold on to.
class SpiderFallState : public SpiderStateBase {
public:
    using SpiderStateBase::SpiderStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;
};

}  // namespace Quarro
