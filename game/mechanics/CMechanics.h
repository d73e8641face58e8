#pragma once

#include "engine/flow/Property.h"
#include "game/app/RContract.h"
#include "game/content/tiles/TileStageEnum.h"

namespace Quarro {

class CHealth;

// How it is with a mechanic, for the parts that it is made of.
class CMechanics : public RContract<CMechanics> {
public:
    // From the start of the level until it is taken out.
    Property<bool> Simulating;
    Property<bool> IsDead;
    // How far it has come out of the tile that it lies in. What lies in none has dropped from the start.
    Property<TileObjectStateEnum> DropState{TileObjectStateEnum::Dropped};

    // It is dead when this is.
    void BindHealth(const CHealth& health);
};

}  // namespace Quarro
