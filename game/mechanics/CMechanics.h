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
    // How far it has come out of the tile it is buried in. `Dropped` from the start if it isn't buried.
    Property<TileObjectStateEnum> DropState{TileObjectStateEnum::Dropped};

    // Makes `IsDead` follow that of `health`.
    void BindHealth(const CHealth& health);
};

}  // namespace Quarro
