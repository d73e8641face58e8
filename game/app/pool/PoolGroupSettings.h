#pragma once

#include "engine/base/EnumNames.h"
#include "engine/scene/Ref.h"
#include "game/app/pool/PoolSettings.h"

#include <vector>

namespace Engine {
class World;
}  // namespace Engine

namespace Quarro {

class PoolGroupManager;

// How much of a frame may go into refilling a group's pools.
NAMED_ENUM(PoolPriorityEnum, Lowest, Low, Medium, High, Highest, Insane)

// The pools that something needs together, as an asset: the effects of a level, the bullets of an enemy.
class PoolGroupSettings {
public:
    static void Describe(Description<PoolGroupSettings>& fields);

    PoolPriorityEnum Priority = PoolPriorityEnum::Medium;
    std::vector<PoolSettings> Pools;

    // The group's manager, made with its pools when first asked for. It ends with the scene, whose container
    // wires the pools' objects, unless the one who makes it wants it to last. Then the game's does.
    PoolGroupManager& GetOrCreateManager(World& world, bool doNotDestroyOnLoad = false);

private:
    Ref<PoolGroupManager> _lastManagerOfThisGroup;
};

}  // namespace Quarro
