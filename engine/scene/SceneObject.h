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

// A thing in a scene: a place in a tree, a transform, and the components that make it what it is. It belongs
// to the object above it. Keep a `Ref` to it, not a pointer: it may be destroyed at any time.
class SceneObject final : public Referable {
public:
    explicit SceneObject(std::string name = {});
    ~SceneObject() override;

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    // Null if it only serves as a pattern for copies.
    World* GetWorld() const { return _world; }

    // Its own switch. It is only active while everything above it is, too.
    bool IsActiveSelf() const { return _activeSelf; }
    bool IsActive() const { return _active; }
    void SetActive(bool active);

    // One of 32 layers for physics and cameras.
    int Layer() const { return _layer; }
    void SetLayer(int layer);
    void SetLayerOfAll(int layer);

    // --- The tree ---
    SceneObject* Parent() const { return _parent; }
    // Moves it, and everything below it, to the end of the new parent's children. `keepPlace` keeps it where
    // it is in the world; otherwise its local transform stays as it is.
    void SetParent(SceneObject& parent, bool keepPlace = true);
    std::size_t ChildCount() const { return _children.size(); }
    SceneObject& Child(std::size_t index) const { return *_children[index]; }
    std::size_t SiblingIndex() const;
    void SetSiblingIndex(std::size_t index);
    bool IsBelow(const SceneObject& other) const;
    // Finds an object by its path from here: "Body/Leaf"; ".." goes up. Returns null if there is none.
    SceneObject* Find(std::string_view path);
    // Adds an empty child, active like any new object.
    SceneObject& AddChild(std::string name);
    // Adds an object made elsewhere: it is placed in the tree, wired, and woken if it is active here. If
    // wiring fails, the object is destroyed and the error rethrown.
    SceneObject& Adopt(std::unique_ptr<SceneObject> child, Container& container);
    // The same for objects that need no wiring, or get it once awake, from `InjectAll`.
    SceneObject& Adopt(std::unique_ptr<SceneObject> child);
    // Only places the object in the tree. It sleeps until `Wake`, even if it is switched on.
    SceneObject& Place(std::unique_ptr<SceneObject> child);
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
    // The scale of its axes in the world; negative where it is mirrored.
    Vector2 Scale() const;
    void SetPosition(const Vector3& position);
    void SetRotation(float degrees);
    // Sets position and rotation together, for moving bodies. The depth stays.
    void SetPlace(Vector2 position, float degrees);
    const Matrix& ToWorld() const;

    // --- Components ---
    // Adds a component, which is wired like the others here.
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
    // The same for a component that must exist. Otherwise throws an error that names the object and the
    // component.
    template <class T>
    T& Need() const {
        if (T* found = Get<T>()) return *found;
        Missing(TypeName<T>());
    }
    // Returns the first one here or below, in tree order; null if there is none.
    template <class T>
    T* GetBelow(bool alsoInactive = false) const {
        return alsoInactive || IsSwitchedOn() ? FindBelow<T>(alsoInactive) : nullptr;
    }
    // Returns the nearest one here or above; null if there is none.
    template <class T>
    T* GetAbove() const {
        for (const SceneObject* object = this; object; object = object->_parent) {
            if (T* found = object->Get<T>()) return found;
        }
        return nullptr;
    }
    // Calls `call` with each component of this class here and below, in tree order.
    template <class T, class F>
    void ForEach(bool alsoInactive, F&& call) const {
        if (!alsoInactive && !_activeSelf) return;
        for (std::size_t i = 0; i < _components.size(); ++i) {
            if (T* found = As<T>(*_components[i])) call(*found);
        }
        for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->ForEach<T>(alsoInactive, call);
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    void Reserve(std::size_t components, std::size_t children) {
        _components.reserve(components);
        _children.reserve(children);
    }

    // --- Destruction ---
    // Destroys it, and everything below it, when this frame's work is done. References stay valid until then.
    void Destroy();
    // Destroys it now: its hooks run, and references read as null. The memory is freed when the frame is
    // done.
    void DestroyNow();
    bool IsDestroyed() const { return _destroyed; }
    // Whether it or an object above it has been destroyed, or will be when this frame's work is done.
    bool IsEnding() const;

    // Whether any of its components moves while the game is paused.
    bool MovesInPause() const override;

private:
    friend class Component;
    friend class World;
    friend class Wiring;
    friend void InjectAll(SceneObject& object, Container& container);

    [[noreturn]] void Missing(std::string_view type) const;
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
    T* FindBelow(bool alsoInactive) const {
        if (T* found = Get<T>()) return found;
        for (const auto& child : _children) {
            if (!alsoInactive && !child->_activeSelf) continue;
            if (T* found = child->template FindBelow<T>(alsoInactive)) return found;
        }
        return nullptr;
    }
    // Whether it and everything above it are switched on. It may still be asleep.
    bool IsSwitchedOn() const;
    void Enter(World* world);
    void RefreshActive();
    void CreateAll();
    void EnableAll();
    void DisableAll();
    void EndAll();
    void NotifyParentChanged();
    template <class F>
    void ForEachChild(F call);
    void Moved();
    void MarkStale();
    void NotifyMoved();
    // Something here or below watches for moves, so everything above must pass them on.
    void ExpectMoves();
    float ToLocalRotation(float degrees) const;

    std::string _name;
    World* _world = nullptr;
    SceneObject* _parent = nullptr;
    // The container that has wired it, and wires whatever is added to it.
    Container* _container = nullptr;
    std::vector<std::unique_ptr<Component>> _components;
    std::vector<std::unique_ptr<SceneObject>> _children;

    Vector3 _position;
    Vector2 _scale{1, 1};
    float _rotation = 0;
    mutable Matrix _toWorld;
    mutable bool _stale = true;

    std::uint8_t _layer = 0;
    bool _activeSelf = true;
    bool _hasMoveWatcher = false;
    bool _asleep = false;
    bool _active = false;
    bool _ending = false;
    bool _destroyed = false;
};

}  // namespace Engine
