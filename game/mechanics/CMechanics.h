#pragma once

#include "engine/flow/Property.h"
#include "game/app/RContract.h"
#include "game/content/tiles/TileStageEnum.h"

namespace Quarro {

class CHealth;

// The state of a mechanic, shared by its parts.
class CMechanics : public RContract<CMechanics> {
public:
    // True from the start of the level until the mechanic is removed.
    Property<bool> Simulating;
    Property<bool> IsDead;
    // How far the mechanic has come out of its tile. `Dropped` from the start if it isn't buried in one.
    Property<TileObjectStateEnum> DropState{TileObjectStateEnum::Dropped};

    // Makes `IsDead` follow that of `health`.
    void BindHealth(const CHealth& health);
};

}  // namespace Quarro
