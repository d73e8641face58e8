/*
 * Builds one pool per entry of the group's settings, finds pools by component class, and tops them
 * up during frames within a time budget. `Configure` fills `_pools` and sets the budget; `OnFrame`
 * then walks the pools, keeping its place in `_next` between frames.
 */
#include "game/app/pool/PoolGroupManager.h"

#include "engine/flow/Workers.h"
#include "engine/scene/Wiring.h"

#include <algorithm>
#include <chrono>
#include <stdexcept>

namespace Quarro {

void PoolGroupManager::Configure(const PoolGroupSettings& settings) {
    _maxRefillMilliseconds = MaxRefillMilliseconds(settings.Priority, 60);
    for (const PoolSettings& pool : settings.Pools) {
        auto newPool = std::make_unique<ObjectPool>(pool, Object(), Wiring::ContainerOf(Object()));
        for (const auto& other : _pools) {
            // The class must be unique, because `Find` returns the first match and a second pool
            // for it would never be reached.
            if (&other->GetComponentType() == &newPool->GetComponentType())
                throw std::logic_error("two pools for " + std::string(newPool->GetComponentType().Name));
        }
        _pools.push_back(std::move(newPool));
    }
}

float PoolGroupManager::MaxRefillMilliseconds(PoolPriorityEnum priority, float targetFrameRate) {
    // One divisor for each `PoolPriorityEnum` value, in the enum's order, so a new priority needs
    // an entry here. At 60 frames per second a frame has 16.7 ms: Medium gets a fifth, about 3.3
    // ms, and Insane half, about 8.3 ms.
    static constexpr float divisors[] = {8, 6, 5, 4, 3, 2};
    return 1000 / std::clamp(targetFrameRate, 30.0f, 120.0f) / divisors[static_cast<int>(priority)];
}

ObjectPool* PoolGroupManager::Find(const ComponentType& type) const {
    for (const auto& pool : _pools) {
        if (&pool->GetComponentType() == &type) return pool.get();
    }
    // Runs only after the search for the exact class, so a pool of a subclass can't hide the pool
    // of the class itself.
    for (const auto& pool : _pools) {
        if (pool->GetComponentType().Is(type)) return pool.get();
    }
    Log::Error("Cache with type " + std::string(type.Name) + " not found");
    return nullptr;
}

void PoolGroupManager::OnFrame() {
    // Adds at most one object to each pool per frame. When the time is up, the next frame continues with the
    // remaining pools. Repeatable runs ignore the time, because they mustn't depend on it.
    const bool hasTimeLimit = !Workers::Current().IsRepeatable();
    auto begin = std::chrono::steady_clock::now();
    while (_next < _pools.size()) {
        ObjectPool& pool = *_pools[_next++];
        if (pool.CurrentSize() >= pool.MinimalSize()) continue;
        pool.Expand();
        std::chrono::duration<float, std::milli> elapsed = std::chrono::steady_clock::now() - begin;
        // Tested only after an object was created, so a small budget slows refilling but can't
        // stop it.
        if (hasTimeLimit && elapsed.count() > _maxRefillMilliseconds) return;
    }
    _next = 0;
}

}  // namespace Quarro
