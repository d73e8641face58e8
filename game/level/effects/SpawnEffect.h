#pragma once

#include "engine/scene/World.h"
#include "game/app/pool/PoolGroupManager.h"

namespace Quarro {

// Returns an effect from its pool, or null if there is no pool for it. The effect returns to the pool when it
// is over.
template <class Effect>
Effect* SpawnEffect(const std::shared_ptr<PoolGroupSettings>& pools, World& world) {
    return pools ? pools->GetOrCreateManager(world).Spawn<Effect>() : nullptr;
}

}  // namespace Quarro
