#pragma once

#include "game/mechanics/turrets/TurretBaseMechanicsObject.h"

namespace Quarro {

// An enemy who spits at regular intervals, without a switch. Landing on him kills him, unless he is armoured.
class SimpleTurretMechanicsObject
    : public ComponentOf<SimpleTurretMechanicsObject, TurretBaseMechanicsObject> {
protected:
    void ConfigureInternal() override;

private:
    Task<> LifeCycle();

    float _period = 0;
    float _startTime = 0;
    bool _randomizeStart = false;
};

}  // namespace Quarro
