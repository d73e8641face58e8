#pragma once

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "game/app/pool/ObjectPool.h"
#include "game/app/pool/PoolGroupSettings.h"

#include <memory>
#include <string>

namespace Quarro {

// Manages a group of pools. Refills them a little every frame, so that new objects rarely have to be created
// at the moment when they are needed.
class PoolGroupManager : public ComponentOf<PoolGroupManager> {
public:
    void Configure(const PoolGroupSettings& settings);

    // Returns the pool for this class of component, or else for a subclass. If the group has none, logs an
    // error and returns an empty `Pool`.
    template <class T>
    Pool<T> FindPoolByComponent() const {
        return Pool<T>(Find(TypeOf<T>()));
    }
    // Null if the group has no such pool.
    template <class T>
    T* Spawn(bool setActive = true) const {
        Pool<T> pool = FindPoolByComponent<T>();
        return pool ? &pool.Spawn(setActive) : nullptr;
    }

    // How long refilling may take per frame.
    static float MaxRefillMilliseconds(PoolPriorityEnum priority, float targetFrameRate);

    void OnFrame() override;

private:
    ObjectPool* Find(const ComponentType& type) const;

    std::vector<std::unique_ptr<ObjectPool>> _pools;
    float _maxRefillMilliseconds = 3;
    // The index of the pool to refill next.
    std::size_t _next = 0;
};

}  // namespace Quarro
