#pragma once

#include "engine/base/Matrix.h"
#include "engine/base/Vector3.h"
#include "engine/scene/ComponentType.h"

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// An object in a scene: a node in a tree, with a transform and the components that make it what it is. Its
// parent owns it. Keep a `Ref` to it, not a pointer: it may be destroyed at any time.
class SceneObject final : public Referable {
public:
    explicit SceneObject(std::string name = {});
    ~SceneObject() override;

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    // Null if the object isn't in a world, for instance because it belongs to a template.
    World* GetWorld() const { return _world; }

    // Whether the object itself is switched on. It is only active while everything above it is, too.
    bool IsActiveSelf() const { return _isActiveSelf; }
    bool IsActive() const { return _isActive; }
    void SetActive(bool active);

    // One of 32 layers for physics and cameras.
    int Layer() const { return _layer; }
    void SetLayer(int layer);
    // Sets the layer of this object and of all objects below it.
    void SetLayerRecursively(int layer);

    // --- The tree ---
    SceneObject* Parent() const { return _parent; }
    // Makes the object the last child of `parent`. With `keepWorldTransform`, it stays where it is in the
    // world; otherwise its local transform stays as it is. Does nothing if `parent` is already its parent, or
    // if it would end up below itself. An object without a parent must be added with `Adopt` instead.
    void SetParent(SceneObject& parent, bool keepWorldTransform = true);
    std::size_t ChildCount() const { return _children.size(); }
    SceneObject& Child(std::size_t index) const { return *_children[index]; }
    std::size_t SiblingIndex() const;
    void SetSiblingIndex(std::size_t index);
    bool IsBelow(const SceneObject& other) const;
    // Finds an object by its path from this one, such as "Body/Leaf" or "../Door". Returns null if there is
    // none.
    SceneObject* Find(std::string_view path);
    // Adds a child without components. Components added to it later are wired by this object's container,
    // which calls their `Construct`.
    SceneObject& AddChild(std::string name);
    // Adds an object made elsewhere: places it in the tree, wires it, then lets it become active. If wiring
    // fails, destroys the object and rethrows the error.
    SceneObject& Adopt(std::unique_ptr<SceneObject> child, Container& container);
    // Adds an object that needs no wiring, or is wired later by `WireAll`.
    SceneObject& Adopt(std::unique_ptr<SceneObject> child);
    // Adds an object to the tree, but keeps it inactive until `Wake` is called on it.
    SceneObject& AdoptAsleep(std::unique_ptr<SceneObject> child);
    void Wake();

    // --- The transform: `Local` values are relative to the parent, the others to the world ---
    const Vector3& LocalPosition() const { return _position; }
    float LocalRotation() const { return _rotation; }
    Vector2 LocalScale() const { return _scale; }
    void SetLocalPosition(const Vector3& position);
    // Degrees, counter-clockwise.
    void SetLocalRotation(float degrees);
    void SetLocalScale(Vector2 scale);
    Vector3 Position() const;
    float Rotation() const;
    // The object's own scale times those of all objects above it; negative on a mirrored axis.
    Vector2 Scale() const;
    void SetPosition(const Vector3& position);
    void SetRotation(float degrees);
    // Sets position and rotation together. The Z coordinate stays.
    void SetPose(Vector2 position, float degrees);
    const Matrix& LocalToWorld() const;

    // Adds a component, and wires it if this object has been wired.
    template <std::derived_from<Component> T>
    requires(!std::is_abstract_v<T>) T& Add() { return static_cast<T&>(Add(TypeOf<T>())); }
    Component& Add(const ComponentType& type);
    // Returns the first component of this class or a derived one, or null. Interfaces work too, but by a slow
    // cast: look them up once and keep them.
    template <class T>
    T* Get() const {
        for (const auto& component : _components) {
            if (T* found = As<T>(*component)) return found;
        }
        return nullptr;
    }
    // Like `Get`, but if there is none, throws an error that names the object and the component.
    template <class T>
    T& Need() const {
        if (T* found = Get<T>()) return *found;
        ThrowMissing(TypeName<T>());
    }
    // Returns the first component of this class on this object or below, in tree order, or null. By default,
    // skips objects that are switched off, and everything below them.
    template <class T>
    T* GetBelow(bool includeInactive = false) const {
        return includeInactive || IsActiveSelfAndAbove() ? FindBelow<T>(includeInactive) : nullptr;
    }
    // Returns the nearest component of this class on this object or above, or null.
    template <class T>
    T* GetAbove() const {
        for (const SceneObject* object = this; object; object = object->_parent) {
            if (T* found = object->Get<T>()) return found;
        }
        return nullptr;
    }
    // Calls `call` with each component of this class on this object and below, in tree order. Unless
    // `includeInactive` is true, skips objects that are switched off, and everything below them. Unlike
    // `GetBelow`, this doesn't check the objects above.
    template <class T, class F>
    void ForEachBelow(bool includeInactive, F&& call) const {
        if (!includeInactive && !_isActiveSelf) return;
        for (std::size_t i = 0; i < _components.size(); ++i) {
            if (T* found = As<T>(*_components[i])) call(*found);
        }
        for (std::size_t i = 0; i < _children.size(); ++i)
            _children[i]->ForEachBelow<T>(includeInactive, call);
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    void Reserve(std::size_t components, std::size_t children) {
        _components.reserve(components);
        _children.reserve(children);
    }

    // Destroys the object, and everything below it, once this frame's hooks have run. References stay valid
    // until then.
    void Destroy();
    // Destroys the object, and everything below it, now: `OnDisabled` and `OnDestroyed` run, and references
    // read as null. The memory is freed once this frame's hooks have run.
    void DestroyNow();
    bool IsDestroyed() const { return _isDestroyed; }
    // Whether `Destroy` or `DestroyNow` has been called on this object or on one above it.
    bool IsBeingDestroyed() const;

    // Returns true if any of the object's components does.
    bool TweensRunInPause() const override;

private:
    friend class Component;
    friend class World;
    friend class Wiring;
    friend void WireAll(SceneObject& object, Container& container);

    [[noreturn]] void ThrowMissing(std::string_view type) const;
    template <class T>
    static T* As(Component& component) {
        if constexpr (std::derived_from<T, Component>) {
            if constexpr (std::is_same_v<T, Component>) {
                return &component;
            } else {
                return component.Type().Is(TypeOf<T>()) ? static_cast<T*>(&component) : nullptr;
            }
        } else {
            return dynamic_cast<T*>(&component);
        }
    }
    template <class T>
    T* FindBelow(bool includeInactive) const {
        if (T* found = Get<T>()) return found;
        for (const auto& child : _children) {
            if (!includeInactive && !child->_isActiveSelf) continue;
            if (T* found = child->template FindBelow<T>(includeInactive)) return found;
        }
        return nullptr;
    }
    // Whether the object and everything above it are switched on. It may still be waiting for `Wake`.
    bool IsActiveSelfAndAbove() const;
    void SetWorld(World* world);
    void RefreshActive();
    void ActivateObjects();
    void ActivateComponents();
    void DeactivateAll();
    void DestroyAll();
    void NotifyParentChanged();
    template <class F>
    void ForEachChild(F call);
    void PropagateMove();
    void MarkStale();
    void NotifyMoved();
    // Called when a component on this object or below it watches its transform. Marks this object and all
    // above it, as their moves must be passed down to that component.
    void NoteTransformWatcher();
    float ToLocalRotation(float degrees) const;

    std::string _name;
    World* _world = nullptr;
    SceneObject* _parent = nullptr;
    // The container that wires components added to this object; null until there is one. `AddChild` passes it
    // on to the child.
    Container* _container = nullptr;
    std::vector<std::unique_ptr<Component>> _components;
    std::vector<std::unique_ptr<SceneObject>> _children;

    Vector3 _position;
    Vector2 _scale{1, 1};
    float _rotation = 0;
    mutable Matrix _localToWorld;
    mutable bool _isLocalToWorldStale = true;

    std::uint8_t _layer = 0;
    bool _isActiveSelf = true;
    bool _hasTransformWatcher = false;
    bool _isAsleep = false;
    bool _isActive = false;
    bool _isBeingDestroyed = false;
    bool _isDestroyed = false;
};

}  // namespace Engine
