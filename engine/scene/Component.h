#pragma once

#include "engine/flow/Disposables.h"
#include "engine/scene/Ref.h"

#include <cstdint>

namespace Engine {

class Collider;
class Container;
class SceneObject;
class World;
struct Collision;
struct ComponentType;

// The kind of hooks that run again and again; only who overrides one is called for it.
enum class Beat { FixedStep, Frame, LateFrame };

// A part of a scene object: what it looks like, what it can do. Derive with `ComponentOf`.
//
// Life: the container calls `Construct`, if there is one, as soon as the component exists. The rest follows
// when its object is active for the first time: `OnCreated`, `OnEnabled`, and before its first fixed step or
// frame `OnStarted`. An exception from any of them is logged; the others still run.
class Component : public Referable {
public:
    virtual const ComponentType& Type() const = 0;

    SceneObject& Object() const { return *_object; }
    World& GetWorld() const;

    // Its own switch; it works only while its object is active too.
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    bool IsActive() const { return _active; }

    // Public, so that `ComponentOf` can see which ones a class overrides. Only the engine calls them.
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
    // It is about to be copied: its described fields shall say how it is now.
    virtual void OnCopying() {}
    // A collider of its object, or of a body on its object, touches another one or no longer does. Told after
    // the physics step, also while the component is switched off.
    virtual void OnCollisionEnter(const Collision&) {}
    virtual void OnCollisionExit(const Collision&) {}
    virtual void OnTriggerEnter(Collider&) {}
    virtual void OnTriggerExit(Collider&) {}

protected:
    // What was started here ends with the component, or each time it is switched off.
    Disposables UntilDestroyed;
    Disposables UntilDisabled;

    // Calls `OnTransformChanged` from now on.
    void WatchTransform() { _watchesTransform = true; }

private:
    friend class SceneObject;
    friend class World;
    friend class BeatList;
    friend void InjectAll(SceneObject& object, Container& container);

    SceneObject* _object = nullptr;
    std::uint32_t _places[3] = {};
    bool _enabled = true;
    bool _active = false;
    bool _wired = false;
    bool _created = false;
    bool _started = false;
    bool _watchesTransform = false;
};

}  // namespace Engine
