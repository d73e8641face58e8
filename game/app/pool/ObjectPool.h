#pragma once

#include "engine/scene/SceneObject.h"
#include "game/app/pool/IPooled.h"
#include "game/app/pool/PoolSettings.h"

#include <deque>

namespace Quarro {

// Copies of one template, created before they are needed and reused again and again.
class ObjectPool : public Referable {
public:
    // New objects become children of `parent`, unless `Spawn` is given a different one. `parent` and
    // `container` must outlive the pool.
    ObjectPool(const PoolSettings& settings, SceneObject& parent, Container& container);

    // The number of waiting objects.
    int CurrentSize();
    int MinimalSize() const { return _settings.MinimalSize; }
    int GeneratedOverall() const { return _generatedOverall; }
    // The class of the pooled component.
    const ComponentType& GetComponentType() const { return *_type; }

    // Adds one more waiting object.
    void Expand();
    // Returns the object that has waited longest, or else a new one. Its position, rotation and scale are
    // those of the template. If `parent` is null, the object becomes a child of the pool's parent.
    Component& Spawn(bool setActive = true, SceneObject* parent = nullptr);
    void Return(IPooled& pooled);
    void Remove(IPooled& pooled);

    // Whether to log objects that are returned twice, and objects that are removed while in use.
    bool LogPerformance = false;

private:
    struct WaitingObject {
        Ref<Engine::Component> Component;
        IPooled* Pooled;

        bool IsDestroyed() const { return !Component || Component->Object().IsBeingDestroyed(); }
    };
    IPooled& CreateObject(SceneObject& parent);
    bool IsWaiting(const IPooled& pooled) const;

    PoolSettings _settings;
    SceneObject& _parent;
    Container& _container;
    const ComponentType* _type;
    // Longest waiting first.
    std::deque<WaitingObject> _waitingObjects;
    int _generatedOverall = 0;
};

// A typed view of an object pool.
template <class T>
class Pool {
public:
    Pool() = default;
    explicit Pool(ObjectPool* pool) : _pool(pool) {}

    explicit operator bool() const { return static_cast<bool>(_pool); }
    ObjectPool* operator->() const { return _pool.Get(); }
    T& Spawn(bool setActive = true, SceneObject* parent = nullptr) const {
        return static_cast<T&>(_pool->Spawn(setActive, parent));
    }

private:
    Ref<ObjectPool> _pool;
};

}  // namespace Quarro
