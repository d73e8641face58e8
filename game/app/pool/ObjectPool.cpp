#include "game/app/pool/ObjectPool.h"

#include "engine/base/Log.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <stdexcept>

namespace Quarro {

namespace {

const ComponentType& PooledTypeOf(const PoolSettings& settings) {
    if (!settings.Template) throw std::logic_error("a pool without a template");
    const SceneObject& pattern = settings.Template->Root();
    for (const auto& component : pattern.Components()) {
        if (dynamic_cast<IPooled*>(component.get())) return component->Type();
    }
    throw std::logic_error("only templates with a pooled component can be pooled: " + pattern.Name());
}

}  // namespace

void IPooled::ReturnToPool() {
    if (_pool) {
        _pool->Return(*this);
    } else {
        dynamic_cast<Component&>(*this).Object().Destroy();
    }
}

void IPooled::RemoveFromPool() {
    if (_pool) _pool->Remove(*this);
}

ObjectPool::ObjectPool(const PoolSettings& settings, SceneObject& parent, Container& container)
    : _settings(settings), _parent(parent), _container(container), _type(&PooledTypeOf(settings)) {
    for (int i = 0; i < settings.InitialSize; ++i) Expand();
}

int ObjectPool::CurrentSize() {
    std::erase_if(_waitingObjects, [](const WaitingObject& waiting) { return waiting.IsDestroyed(); });
    return static_cast<int>(_waitingObjects.size());
}

IPooled& ObjectPool::CreateObject(SceneObject& parent) {
    SceneObject& object = _settings.Template->Instantiate(parent, _container);
    ++_generatedOverall;
    for (const auto& component : object.Components()) {
        if (&component->Type() != _type) continue;
        IPooled& pooled = dynamic_cast<IPooled&>(*component);
        pooled._pool = this;
        pooled._component = component.get();
        // Keeps the object from returning itself if it is deactivated before its first use.
        pooled._state = PoolEntryStateEnum::Pooled;
        return pooled;
    }
    throw std::logic_error("a pooled object has lost its component: " + object.Name());
}

void ObjectPool::Expand() {
    IPooled& pooled = CreateObject(_parent);
    pooled._component->Object().SetActive(false);
    _waitingObjects.push_back({pooled._component, &pooled});
}

Component& ObjectPool::Spawn(bool setActive, SceneObject* parent) {
    while (!_waitingObjects.empty() && _waitingObjects.front().IsDestroyed()) _waitingObjects.pop_front();
    SceneObject& newParent = parent ? *parent : _parent;
    if (_waitingObjects.empty()) {
        IPooled& pooled = CreateObject(newParent);
        pooled._component->Object().SetActive(setActive);
        pooled._state = PoolEntryStateEnum::Spawned;
        return *pooled._component;
    }
    IPooled& pooled = *_waitingObjects.front().Pooled;
    _waitingObjects.pop_front();
    pooled._state = PoolEntryStateEnum::Spawned;
    SceneObject& object = pooled._component->Object();
    // Placed while still inactive, so that `OnEnabled` finds the object where a new one would be.
    if (object.Parent() != &newParent) object.SetParent(newParent, false);
    const SceneObject& pattern = _settings.Template->Root();
    object.SetLocalPosition(pattern.LocalPosition());
    object.SetLocalRotation(pattern.LocalRotation());
    object.SetLocalScale(pattern.LocalScale());
    if (setActive) object.SetActive(true);
    return *pooled._component;
}

bool ObjectPool::IsWaiting(const IPooled& pooled) const {
    return std::ranges::find(_waitingObjects, &pooled, &WaitingObject::Pooled) != _waitingObjects.end();
}

void ObjectPool::Return(IPooled& pooled) {
    SceneObject& object = pooled._component->Object();
    // Some objects return themselves when they are deactivated, so `SetActive` below may call this function
    // again. That call isn't logged as a mistake, because the object isn't in `_waitingObjects` yet.
    if (LogPerformance && IsWaiting(pooled)) Log::Warning("Trying to return pooled entry");
    if (pooled._state == PoolEntryStateEnum::Pooled || object.IsDestroyed()) return;
    // The pool's scene has just ended, so the object won't be used again.
    if (_parent.IsDestroyed()) return object.Destroy();
    // Set before deactivating the object, which may make it return itself.
    pooled._state = PoolEntryStateEnum::Pooled;
    object.SetActive(false);
    if (_settings.OverrideTransform && object.Parent() != &_parent) object.SetParent(_parent);
    _waitingObjects.push_back({pooled._component, &pooled});
}

void ObjectPool::Remove(IPooled& pooled) {
    if (std::erase_if(_waitingObjects,
                      [&](const WaitingObject& waiting) { return waiting.Pooled == &pooled; }) > 0)
        pooled._state = PoolEntryStateEnum::Removed;
    else if (LogPerformance)
        Log::Warning("Trying to remove non-pooled entry (just destroy it and forget, it's not cached)");
}

}  // namespace Quarro
