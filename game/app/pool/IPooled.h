#pragma once

#include "engine/scene/Component.h"
#include "game/Namespaces.h"

namespace Quarro {

class ObjectPool;

// `Pooled`: waits in its pool. `Spawned`: in use. `Removed`: taken out of its pool, or never in one.
enum class PoolEntryStateEnum { Pooled, Spawned, Removed };

// Mixin for components whose objects come from a pool:
//     class Tile : public ComponentOf<Tile>, public IPooled
class IPooled {
public:
    virtual ~IPooled() = default;

    // Deactivates the object, which then waits to be used again. If its pool is gone, or it never had one,
    // the object is destroyed.
    void ReturnToPool();
    // Takes a waiting object out of its pool. The pool won't spawn the object again, unless it is returned.
    void RemoveFromPool();
    PoolEntryStateEnum PoolState() const { return _state; }

private:
    friend class ObjectPool;
    Ref<ObjectPool> _pool;
    Component* _component = nullptr;
    PoolEntryStateEnum _state = PoolEntryStateEnum::Removed;
};

}  // namespace Quarro
