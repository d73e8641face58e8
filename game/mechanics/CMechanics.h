#pragma once

#include "engine/flow/Property.h"
#include "game/app/RContract.h"
#include "game/content/tiles/TileStageEnum.h"

namespace Quarro {

class CHealth;

// The state of a `MechanicsSceneObject`, shared with the other components of its scene object.
class CMechanics : public RContract<CMechanics> {
public:
    // True from the start of the level until the object is removed.
    Property<bool> Simulating;
    Property<bool> IsDead;
    // `None` while the tile that buries the object is intact, `PrepareForDrop` while that tile is being
    // removed, `Dropped` once it is gone. Objects that aren't buried are always `Dropped`.
    Property<TileObjectStateEnum> DropState{TileObjectStateEnum::Dropped};

    // Keeps `IsDead` equal to `health.IsDead`.
    void BindHealth(const CHealth& health);
};

}  // namespace Quarro
