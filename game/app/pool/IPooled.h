#pragma once

#include "engine/scene/Component.h"
#include "game/Namespaces.h"

namespace Quarro {

class ObjectPool;

// `Pooled`: waits in its pool. `Spawned`: in use. `Removed`: no longer the pool's business.
enum class PoolEntryStateEnum { Pooled, Spawned, Removed };

// Part of a component whose objects come from a pool: `class Tile : public ComponentOf<Tile>, public
// IPooled`.
class IPooled {
public:
    virtual ~IPooled() = default;

    // Done with: it is switched off and waits to be used again. One whose pool has ended ends too, and so
    // does one that never had a pool.
    void ReturnToPool();
    // Takes one that waits out of the pool for good.
    void RemoveFromPool();
    PoolEntryStateEnum PoolState() const { return _state; }

private:
    friend class ObjectPool;
    Ref<ObjectPool> _pool;
    Component* _component = nullptr;
    PoolEntryStateEnum _state = PoolEntryStateEnum::Removed;
};

}  // namespace Quarro
