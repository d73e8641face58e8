#pragma once

#include "engine/scene/World.h"
#include "game/app/pool/PoolGroupManager.h"

namespace Quarro {

// Takes an effect from its pool. Returns null if there is no pool for it. Effects return to their pool by
// themselves, except for `DigTileEffect`, which needs a call of `Release`.
template <class Effect>
Effect* SpawnEffect(const std::shared_ptr<PoolGroupSettings>& pools, World& world) {
    return pools ? pools->GetOrCreateManager(world).Spawn<Effect>() : nullptr;
}

}  // namespace Quarro
