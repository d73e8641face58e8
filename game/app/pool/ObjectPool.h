#pragma once

#include "engine/scene/SceneObject.h"
#include "game/app/pool/IPooled.h"
#include "game/app/pool/PoolSettings.h"

#include <deque>

namespace Quarro {

// Copies of one template, made before they are needed and used again and again.
class ObjectPool : public Referable {
public:
    // New ones are made below `parent`, which lives longer.
    ObjectPool(const PoolSettings& settings, SceneObject& parent, Container& container);

    // How many wait.
    int CurrentSize();
    int MinimalSize() const { return _settings.MinimalSize; }
    int GeneratedOverall() const { return _generatedOverall; }
    // The class of the pooled component.
    const ComponentType& GetComponentType() const { return *_type; }

    // Makes one more to wait.
    void Expand();
    // The one that has waited longest, else a new one. Either stands where the template has it, below
    // `parent` or else below the pool's.
    Component& Spawn(bool setActive = true, SceneObject* parent = nullptr);
    void Return(IPooled& pooled);
    void Remove(IPooled& pooled);

    // Whether the log hears of one that comes back twice, and of one that is taken out though it is in use.
    bool LogPerformance = false;

private:
    struct Idle {
        Ref<Engine::Component> Component;
        IPooled* Pooled;

        bool HasEnded() const { return !Component || Component->Object().IsEnding(); }
    };
    IPooled& Make(SceneObject& parent);
    bool IsWaiting(const IPooled& pooled) const;

    PoolSettings _settings;
    SceneObject& _parent;
    Container& _container;
    const ComponentType* _type;
    // The longest waiting first.
    std::deque<Idle> _idle;
    int _generatedOverall = 0;
};

// An object pool seen by those who know what is in it.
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
