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

// How much of a frame may be spent on refilling a group's pools.
NAMED_ENUM(PoolPriorityEnum, Lowest, Low, Medium, High, Highest, Insane)

// Pools that are needed together, as an asset: the effects of a level, the bullets of an enemy.
class PoolGroupSettings {
public:
    static void Describe(Description<PoolGroupSettings>& fields);

    PoolPriorityEnum Priority = PoolPriorityEnum::Medium;
    std::vector<PoolSettings> Pools;

    // Returns the group's manager. If there is none, creates it with its pools. A new manager ends with the
    // current scene. With `doNotDestroyOnLoad`, it outlives the scene, but its objects can only use app-wide
    // services.
    PoolGroupManager& GetOrCreateManager(World& world, bool doNotDestroyOnLoad = false);

private:
    Ref<PoolGroupManager> _lastManagerOfThisGroup;
};

}  // namespace Quarro
