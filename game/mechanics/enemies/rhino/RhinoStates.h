#pragma once

#include "game/mechanics/enemies/MechanicsFsm.h"
#include "game/mechanics/enemies/rhino/RhinoIOModel.h"

namespace Quarro {

// In seconds.
struct RhinoSettings {
    float MinSleepDuration = 0;
    float ReadyDuration = 0;
};

class RhinoStateFactory : public MechanicsStateFactory<RhinoStateFactory, RhinoIOModel, RhinoSettings> {
public:
    State GetDefault() override { return GetSleep(); }
    State GetSleep();
    State GetReady(LookDirection direction);
    State GetRun(LookDirection direction);
};

using RhinoStateBase = MechanicsStateBase<RhinoStateFactory, RhinoIOModel, RhinoSettings>;
using RhinoFsm = MechanicsFsm<RhinoStateFactory, RhinoIOModel, RhinoSettings>;

// The rhino sleeps until something bumps into his forehead. Once he has slept for `MinSleepDuration`, he also
// wakes up when he sees somebody.
class RhinoSleepState : public RhinoStateBase {
public:
    using RhinoStateBase::RhinoStateBase;
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    double _sleepUntil = 0;
};

// The rhino scrapes the ground before he runs.
class RhinoReadyState : public RhinoStateBase {
public:
    RhinoReadyState(RhinoIOModel& ioModel, const RhinoSettings& settings, RhinoStateFactory& factory,
                    LookDirection direction)
        : RhinoStateBase(ioModel, settings, factory), _direction(direction) {}
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    LookDirection _direction;
    double _waitUntil = 0;
};

// The rhino runs until he hits something.
class RhinoRunState : public RhinoStateBase {
public:
    RhinoRunState(RhinoIOModel& ioModel, const RhinoSettings& settings, RhinoStateFactory& factory,
                  LookDirection direction)
        : RhinoStateBase(ioModel, settings, factory), _direction(direction) {}
    void EnterState() override;
    void FixedTick(float deltaTime) override;

private:
    LookDirection _direction;
};

}  // namespace Quarro
