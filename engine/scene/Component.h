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

// The phases in which `OnFixedStep`, `OnFrame` and `OnLateFrame` run. A phase skips components whose class
// doesn't override its hook.
enum class UpdatePhase { FixedStep, Frame, LateFrame };

// A part of a scene object: what it looks like, what it can do. Derive with `ComponentOf`.
//
// Life cycle: its object is placed in the tree; then the container calls the component's `Construct`, if it
// has one. The rest follows when the object first becomes active: `OnCreated`, `OnEnabled` and, before its
// first fixed step or frame, `OnStarted`. If the component is disabled, `OnEnabled` and `OnStarted` wait
// until it is enabled. If one of these hooks throws, the error is logged and the later hooks still run.
//
// When you override a hook, don't call the base's: the engine calls both, as it does with `Construct`.
class Component : public Referable {
public:
    virtual const ComponentType& Type() const = 0;

    SceneObject& Object() const { return *_object; }
    // Throws if the object isn't in a world, for instance because it belongs to a template.
    World& GetWorld() const;

    // Whether the component itself is switched on. It is only active while its object is, too.
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    bool IsActive() const { return _isActive; }

    // Runs a hook of this component and its base classes: `door.Call(&ComponentHooks::OnFieldsChanged)`.
    template <class... Args>
    void Call(void (*ComponentHooks::*hook)(Component&, Args...), std::type_identity_t<Args>... args) {
        if (auto call = _hooks->*hook) call(*this, args...);
    }

    // The hooks are public, so that the engine can see which ones a class overrides. Don't call them
    // yourself.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStarted() {}
    virtual void OnFixedStep() {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    virtual void OnDisabled() {}
    // Also called on components that were never active, unless they still wait for their `Construct`.
    virtual void OnDestroyed() {}
    // Called when the object or one of its ancestors has been moved, rotated or scaled. Call `WatchTransform`
    // to turn this on.
    virtual void OnTransformChanged() {}
    // Called when the object or one of its ancestors has a new parent, or a new position among its siblings.
    virtual void OnParentChanged() {}
    virtual void OnLayerChanged() {}
    // Called when an animation clip has changed fields directly, without the setters.
    virtual void OnFieldsChanged() {}
    // Called before the component is copied. Only the fields listed in `Describe` are copied, so bring them
    // up to date here.
    virtual void OnCopying() {}
    // Called after the physics step, when a collider of this object has started or stopped touching another
    // one. The colliders of the object's `Rigidbody` count too, even if they are on objects below. If either
    // collider is a trigger, the trigger hooks are called instead. When a collider is disabled, the end of
    // its touches is reported at once. Disabled components are called, too.
    virtual void OnCollisionEnter(const Collision&) {}
    virtual void OnCollisionExit(const Collision&) {}
    virtual void OnTriggerEnter(Collider& /*own*/, Collider& /*other*/) {}
    virtual void OnTriggerExit(Collider& /*own*/, Collider& /*other*/) {}

protected:
    // Ends the subscriptions, tasks and tweens added to it when the component is destroyed. To end one
    // sooner, keep it in a field of its own: a `Subscription`, `Disposables`, `Task` or `Tween`. Such fields
    // end with the component, too.
    Disposables UntilDestroyed;
    // Ends whatever is added to it when the component is disabled or its object becomes inactive.
    Disposables UntilDisabled;

    // Turns on calls to `OnTransformChanged`.
    void WatchTransform();

private:
    friend class SceneObject;
    friend class World;
    friend class UpdateList;
    friend void WireAll(SceneObject& object, Container& container);

    // Calls `Construct`, unless that has already been done.
    void Wire(Container& container);
    bool IsWired() const;
    // Ends whatever is running in its fields, including those of its base classes.
    void EndRunningFields();

    SceneObject* _object = nullptr;
    const ComponentHooks* _hooks = nullptr;
    std::uint32_t _updateListIndices[3] = {};
    bool _enabled = true;
    bool _isActive = false;
    bool _hasRunConstruct = false;
    bool _hasRunOnCreated = false;
    bool _hasRunOnStarted = false;
    bool _watchesTransform = false;
};

}  // namespace Engine
