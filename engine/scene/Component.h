#pragma once

#include "engine/flow/Disposables.h"
#include "engine/scene/ComponentHooks.h"
#include "engine/scene/Ref.h"

#include <cstdint>
#include <type_traits>

namespace Engine {

class Container;
class SceneObject;
class World;
struct ComponentType;

// The kind of hooks that run again and again; only who overrides one is called for it.
enum class Beat { FixedStep, Frame, LateFrame };

// A part of a scene object: what it looks like, what it can do. Derive with `ComponentOf`.
//
// Life: its object takes its place in the tree; then the container calls `Construct`, if there is one. The
// rest follows when the object is active for the first time: `OnCreated`, `OnEnabled`, and before its first
// fixed step or frame `OnStarted`. An exception from any of them is logged; the others still run.
//
// Who overrides a hook leaves the one of its base alone: the engine calls both, as it does with `Construct`.
class Component : public Referable {
public:
    virtual const ComponentType& Type() const = 0;

    SceneObject& Object() const { return *_object; }
    // Throws if it only serves as a pattern for copies.
    World& GetWorld() const;

    // Its own switch; it works only while its object is active too.
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    bool IsActive() const { return _active; }

    // Runs a hook of this component with those of its bases: `door.Call(&ComponentHooks::OnFieldsChanged)`.
    template <class... Args>
    void Call(void (*ComponentHooks::*hook)(Component&, Args...), std::type_identity_t<Args>... args) {
        if (auto call = _hooks->*hook) call(*this, args...);
    }

    // Public, so that the engine can see which ones a class overrides. Nobody else calls them.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStarted() {}
    virtual void OnFixedStep() {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    virtual void OnDisabled() {}
    // Also for one that was never active.
    virtual void OnDestroyed() {}
    // Its object or one above it has moved, turned, or been resized. Asked for with `WatchTransform`.
    virtual void OnTransformChanged() {}
    // Its place in the tree has changed: its object or one above it has another parent.
    virtual void OnParentChanged() {}
    virtual void OnLayerChanged() {}
    // A clip, an editor or the like has written its described fields: no setter has run.
    virtual void OnFieldsChanged() {}
    // It is about to be copied: its described fields shall say how it is now.
    virtual void OnCopying() {}
    // A collider of its object, or of a body on its object, touches another one or no longer does. Told after
    // the physics step, also while the component is switched off.
    virtual void OnCollisionEnter(const Collision&) {}
    virtual void OnCollisionExit(const Collision&) {}
    virtual void OnTriggerEnter(Collider& /*own*/, Collider& /*other*/) {}
    virtual void OnTriggerExit(Collider& /*own*/, Collider& /*other*/) {}

protected:
    // What was started here ends with the component, or each time it is switched off. What is to end sooner
    // has a field of its own, a `Subscription`, `Disposables`, `Task` or `Tween`: that ends with it too.
    Disposables UntilDestroyed;
    Disposables UntilDisabled;

    // Calls `OnTransformChanged` from now on.
    void WatchTransform();

private:
    friend class SceneObject;
    friend class World;
    friend class BeatList;
    friend void InjectAll(SceneObject& object, Container& container);

    // Calls `Construct`, unless that has been done.
    void Wire(Container& container);
    bool IsWired() const;
    // Ends what goes on in its fields, its own and those of its bases.
    void EndRunning();

    SceneObject* _object = nullptr;
    const ComponentHooks* _hooks = nullptr;
    std::uint32_t _places[3] = {};
    bool _enabled = true;
    bool _active = false;
    bool _wired = false;
    bool _created = false;
    bool _started = false;
    bool _watchesTransform = false;
};

}  // namespace Engine
