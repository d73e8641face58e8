/*
 * Keeps a tree of scene objects and derives each one's world transform and active state from it. A
 * changed local transform marks cached matrices stale down the tree, then tells the components
 * that watch; matrices are worked out again when read. `SetActive`, `SetParent` and `Wake` go
 * through `RefreshActive`, which runs the activation or deactivation passes if the state differs.
 * Hooks run in the middle of these steps and may change the tree, so state flags are set before
 * hooks run. Destruction deactivates first, then runs `OnDestroyed` and ends references, and
 * leaves freeing the memory to the world.
 */
#include "engine/scene/SceneObject.h"

#include "engine/scene/Copies.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <numbers>

namespace Engine {

namespace {

// Rotations are kept in degrees and converted only when a matrix is composed: 90 becomes about
// 1.571.
constexpr float RadiansPerDegree = std::numbers::pi_v<float> / 180;

}  // namespace

SceneObject::SceneObject(std::string name) : _name(std::move(name)) {}

// Destroys the children first, then the components in reverse order: each may need what was added before it.
SceneObject::~SceneObject() {
    // The components are popped one by one because the order in which a vector destroys its
    // elements isn't specified.
    _children.clear();
    while (!_components.empty()) _components.pop_back();
}

void SceneObject::SetActive(bool active) {
    if (_isActiveSelf == active) return;
    _isActiveSelf = active;
    RefreshActive();
}

void SceneObject::SetLayer(int layer) {
    if (_layer == layer) return;
    _layer = static_cast<std::uint8_t>(layer);
    for (std::size_t i = 0; i < _components.size(); ++i)
        _components[i]->Call(&ComponentHooks::OnLayerChanged);
}

void SceneObject::SetLayerRecursively(int layer) {
    // Goes on to the children even if this object already has the layer, as theirs may differ.
    SetLayer(layer);
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->SetLayerRecursively(layer);
}

void SceneObject::SetParent(SceneObject& parent, bool keepWorldTransform) {
    // A parent below this object would close a loop in the tree, and walks up through `_parent`
    // would never end.
    if (_parent == &parent || !_parent || &parent == this || parent.IsBelow(*this)) return;
    // World values must be read before the move, as they are worked out through the old parent.
    Vector3 position = Position();
    float rotation = Rotation();
    Vector2 scale = Scale();

    auto& siblings = _parent->_children;
    auto entry = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    // Takes ownership before the entry is erased; otherwise erasing it would delete this object.
    std::unique_ptr<SceneObject> self = std::move(*entry);
    siblings.erase(entry);
    _parent = &parent;
    parent._children.push_back(std::move(self));
    if (_hasTransformWatcher) parent.NoteTransformWatcher();
    // Needed even when no local value changes: the same numbers mean another place under the new
    // parent, and the setters below return early if their value is unchanged.
    PropagateMove();
    if (keepWorldTransform) {
        SetPosition(position);
        SetRotation(rotation);
        // A world scale of 3 under a parent scale of 2 becomes a local 1.5. On an axis where the
        // parent's scale is 0, the world scale is used as it is, to avoid dividing by zero.
        Vector2 parentScale = parent.Scale();
        SetLocalScale({parentScale.X != 0 ? scale.X / parentScale.X : scale.X,
                       parentScale.Y != 0 ? scale.Y / parentScale.Y : scale.Y});
    }
    if (_world != parent._world) SetWorld(parent._world);
    RefreshActive();
    NotifyParentChanged();
}

std::size_t SceneObject::SiblingIndex() const {
    if (!_parent) return 0;
    auto& siblings = _parent->_children;
    return static_cast<std::size_t>(std::find_if(siblings.begin(), siblings.end(),
                                                 [this](const auto& child) { return child.get() == this; }) -
                                    siblings.begin());
}

void SceneObject::SetSiblingIndex(std::size_t index) {
    if (!_parent) return;
    auto& siblings = _parent->_children;
    auto from = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    // An index past the end means the last place. The list holds at least this object, so `size()
    // - 1` can't wrap around.
    auto to = siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size() - 1));
    // Only the entries between the two places shift. In A, B, C, D, moving A to 2 gives B, C, A,
    // D; moving D to 1 gives A, D, B, C.
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
    NotifyParentChanged();
}

bool SceneObject::IsBelow(const SceneObject& other) const {
    for (const SceneObject* ancestor = _parent; ancestor; ancestor = ancestor->_parent) {
        if (ancestor == &other) return true;
    }
    return false;
}

SceneObject* SceneObject::Find(std::string_view path) {
    SceneObject* object = this;
    // Takes one name per round: "Body/Leaf" gives "Body" and leaves "Leaf". An empty path gives
    // this object itself, and going above the root gives null. If several children share a name,
    // the first one is taken.
    while (object && !path.empty()) {
        std::size_t slash = path.find('/');
        std::string_view name = path.substr(0, slash);
        path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
        if (name == "..") {
            object = object->_parent;
        } else if (name != ".") {
            auto& children = object->_children;
            auto child = std::find_if(children.begin(), children.end(),
                                      [name](const auto& candidate) { return candidate->_name == name; });
            object = child == children.end() ? nullptr : child->get();
        }
    }
    return object;
}

SceneObject& SceneObject::AddChild(std::string name) {
    auto child = std::make_unique<SceneObject>(std::move(name));
    child->_container = _container;
    return Adopt(std::move(child));
}

SceneObject& SceneObject::Adopt(std::unique_ptr<SceneObject> child, Container& container) {
    // The object sleeps while it is wired, so none of its components is activated before wiring
    // has finished.
    SceneObject& adopted = AdoptAsleep(std::move(child));
    try {
        WireAll(adopted, container);
    } catch (...) {
        adopted.DestroyNow();
        throw;
    }
    adopted.Wake();
    return adopted;
}

SceneObject& SceneObject::Adopt(std::unique_ptr<SceneObject> child) {
    SceneObject& adopted = AdoptAsleep(std::move(child));
    adopted.Wake();
    return adopted;
}

SceneObject& SceneObject::AdoptAsleep(std::unique_ptr<SceneObject> child) {
    SceneObject& adopted = *child;
    adopted._parent = this;
    // This flag on the top object is enough to hold back everything below it, as children are only
    // activated under an active parent.
    adopted._isAsleep = true;
    _children.push_back(std::move(child));
    if (adopted._hasTransformWatcher) NoteTransformWatcher();
    // A matrix cached before the object had this parent is no longer right.
    adopted.PropagateMove();
    if (_world) adopted.SetWorld(_world);
    return adopted;
}

void SceneObject::Wake() {
    _isAsleep = false;
    RefreshActive();
}

void SceneObject::SetLocalPosition(const Vector3& position) {
    // Setting the same value again must not run the `OnTransformChanged` hooks.
    if (_position == position) return;
    _position = position;
    PropagateMove();
}

void SceneObject::SetLocalRotation(float degrees) {
    if (_rotation == degrees) return;
    _rotation = degrees;
    PropagateMove();
}

void SceneObject::SetLocalScale(Vector2 scale) {
    if (_scale == scale) return;
    _scale = scale;
    PropagateMove();
}

Vector3 SceneObject::Position() const {
    const Matrix& matrix = LocalToWorld();
    // Depth is a plain sum of Z values, untouched by rotation and scale: -1 under a parent at 5
    // gives 4.
    float depth = _position.Z;
    for (const SceneObject* ancestor = _parent; ancestor; ancestor = ancestor->_parent)
        depth += ancestor->_position.Z;
    return {matrix.X, matrix.Y, depth};
}

float SceneObject::Rotation() const {
    float degrees = _rotation;
    for (const SceneObject* ancestor = _parent; ancestor; ancestor = ancestor->_parent) {
        // Under a mirrored parent, rotation goes the other way round.
        if (ancestor->_scale.X * ancestor->_scale.Y < 0) degrees = -degrees;
        // With a local 30 under a parent that is mirrored and turned by 10, the result is -30 + 10
        // = -20.
        degrees += ancestor->_rotation;
    }
    return degrees;
}

Vector2 SceneObject::Scale() const {
    Vector2 scale = _scale;
    for (const SceneObject* ancestor = _parent; ancestor; ancestor = ancestor->_parent)
        scale = scale * ancestor->_scale;
    return scale;
}

void SceneObject::SetPosition(const Vector3& position) {
    if (!_parent) return SetLocalPosition(position);
    Vector2 local = _parent->LocalToWorld().Inverse().TransformPoint(position.XY());
    // Undoes the sum in `Position`: a world Z of 4 under a parent at depth 5 gives -1.
    SetLocalPosition({local, position.Z - _parent->Position().Z});
}

void SceneObject::SetRotation(float degrees) { SetLocalRotation(ToLocalRotation(degrees)); }

// Stores both values before the one `PropagateMove`, so watching components are told once and
// never see the new position with the old rotation.
void SceneObject::SetPose(Vector2 position, float degrees) {
    Vector2 local = _parent ? _parent->LocalToWorld().Inverse().TransformPoint(position) : position;
    float rotation = ToLocalRotation(degrees);
    if (local == _position.XY() && rotation == _rotation) return;
    _position = {local, _position.Z};
    _rotation = rotation;
    PropagateMove();
}

// The inverse of `Rotation`. An odd number of mirrored ancestors makes the parent's total scale
// product negative, which flips the sign: under a mirrored parent turned by 10, a world angle of
// -20 gives 10 - (-20) = 30.
float SceneObject::ToLocalRotation(float degrees) const {
    if (!_parent) return degrees;
    Vector2 scale = _parent->Scale();
    return scale.X * scale.Y < 0 ? _parent->Rotation() - degrees : degrees - _parent->Rotation();
}

const Matrix& SceneObject::LocalToWorld() const {
    if (_isLocalToWorldStale) {
        Matrix local = Matrix::Compose(_position.XY(), _rotation * RadiansPerDegree, _scale);
        // The parent's matrix is refreshed first, all the way up, so an up-to-date matrix never
        // sits below a stale one. `MarkStale` relies on this when it stops early.
        _localToWorld = _parent ? _parent->LocalToWorld() * local : local;
        _isLocalToWorldStale = false;
    }
    return _localToWorld;
}

// Marks all transforms as stale before notifying any component, so that components see only new positions.
void SceneObject::PropagateMove() {
    MarkStale();
    NotifyMoved();
}

void SceneObject::MarkStale() {
    // A world transform is worked out from the parent's, so if this one is stale, all below are, too.
    if (_isLocalToWorldStale) return;
    _isLocalToWorldStale = true;
    for (const auto& child : _children) child->MarkStale();
}

void SceneObject::NotifyMoved() {
    // Skips whole branches in which nothing watches.
    if (!_hasTransformWatcher) return;
    for (std::size_t i = 0; i < _components.size(); ++i) {
        if (_components[i]->_watchesTransform) _components[i]->Call(&ComponentHooks::OnTransformChanged);
    }
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->NotifyMoved();
}

void SceneObject::NoteTransformWatcher() {
    // Can stop at the first marked object, since everything above it is already marked.
    // `SetParent` and `AdoptAsleep` keep this true by marking the new parent's line. An old parent
    // stays marked, which only costs a needless walk.
    for (SceneObject* object = this; object && !object->_hasTransformWatcher; object = object->_parent)
        object->_hasTransformWatcher = true;
}

Component& SceneObject::Add(const ComponentType& type) {
    if (!type.Constructor) throw std::logic_error(std::string(type.Name) + " is only a base for components");
    Component& component = *_components.emplace_back(type.Create());
    // Owner and hooks must be in place before `Wire`, and before any hook is called.
    component._object = this;
    component._hooks = &type.Hooks;
    if (_container) {
        try {
            component.Wire(*_container);
        } catch (...) {
            // Looks the component up by address, so this doesn't depend on it still being the last
            // one.
            std::erase_if(_components, [&](const auto& candidate) { return candidate.get() == &component; });
            throw;
        }
    }
    // On an inactive object, these steps are left to `ActivateObjects` and `ActivateComponents`.
    if (_isActive) {
        component._hasRunOnCreated = true;
        World::RunAndLogErrors(component, [&] { component.Call(&ComponentHooks::OnCreated); });
        if (component._enabled) _world->SetActive(component, true);
    }
    return component;
}

void SceneObject::Destroy() {
    _isBeingDestroyed = true;
    if (_world) _world->DestroyLater(*this);
}

void SceneObject::DestroyNow() {
    if (_isDestroyed) return;
    _isBeingDestroyed = true;
    if (_isActive) {
        // Switching the object off first makes `OnDisabled` run before `OnDestroyed`, and keeps it
        // from being activated again.
        _isActiveSelf = false;
        RefreshActive();
        if (_isDestroyed) return;  // one of its hooks has already destroyed it
    }
    DestroyAll();
    if (!_parent) return;
    auto& siblings = _parent->_children;
    auto entry = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    // Moved out before the entry is erased, so that this object isn't deleted at once. With a
    // world, the memory lives on until `FreeLater` releases it; without one, it goes when this
    // function returns, so nothing may use the object afterwards.
    std::unique_ptr<SceneObject> self = std::move(*entry);
    siblings.erase(entry);
    if (_world) _world->FreeLater(std::move(self));
}

void SceneObject::ThrowMissing(std::string_view type) const {
    // Cuts off the namespace: "Engine::Door" becomes "Door". Without a colon, `rfind` gives
    // `npos`, adding 1 wraps to 0, and the whole name is kept.
    throw std::logic_error("\"" + _name + "\" has no " + std::string(type.substr(type.rfind(':') + 1)));
}

bool SceneObject::IsBeingDestroyed() const {
    return _isBeingDestroyed || (_parent && _parent->IsBeingDestroyed());
}

bool SceneObject::TweensRunInPause() const {
    return std::ranges::any_of(_components,
                               [](const auto& component) { return component->TweensRunInPause(); });
}

// Reads the switches rather than `_isActive`, so it also works in a template, where there is no
// world and nothing is active.
bool SceneObject::IsActiveSelfAndAbove() const {
    return _isActiveSelf && (!_parent || _parent->IsActiveSelfAndAbove());
}

void SceneObject::SetWorld(World* world) {
    _world = world;
    for (auto& child : _children) child->SetWorld(world);
}

void SceneObject::RefreshActive() {
    // The parent's `_isActive` already covers everything above it, so one level is enough.
    bool active = _world && _isActiveSelf && !_isAsleep && (!_parent || _parent->_isActive) && !_isDestroyed;
    if (active == _isActive) return;
    if (active) {
        ActivateObjects();
        ActivateComponents();
    } else {
        DeactivateAll();
    }
}

// Calls `call` with each child. If that runs hooks that destroy or move children, the loop may start over, so
// `call` must have no effect on a child that it gets a second time.
template <class F>
void SceneObject::ForEachChild(F call) {
    for (std::size_t i = 0; i < _children.size();) {
        SceneObject* child = _children[i].get();
        call(*child);
        // If B removes itself from A, B, C, index 1 now holds C, so the loop returns to 0 and
        // visits A again. If no children are left, it ends.
        i = i < _children.size() && _children[i].get() == child ? i + 1 : 0;
    }
}

// Activation takes two passes, so that `OnCreated` has run on all components before the first `OnEnabled`.
// Any hook may switch the object off again, so the loops keep checking `_isActive`.
void SceneObject::ActivateObjects() {
    // Set before the hooks run: if one switches the object off, `RefreshActive` must see a change,
    // or it would do nothing.
    _isActive = true;
    for (std::size_t i = 0; i < _components.size() && _isActive; ++i) {
        Component& component = *_components[i];
        if (component._hasRunOnCreated) continue;
        // Marked before the call, so that a hook that switches the object off and on again doesn't
        // get a second `OnCreated`.
        component._hasRunOnCreated = true;
        World::RunAndLogErrors(component, [&] { component.Call(&ComponentHooks::OnCreated); });
    }
    ForEachChild([this](SceneObject& child) {
        if (_isActive && child._isActiveSelf && !child._isAsleep) child.ActivateObjects();
    });
}

void SceneObject::ActivateComponents() {
    for (std::size_t i = 0; i < _components.size() && _isActive; ++i) {
        if (_components[i]->_enabled) _world->SetActive(*_components[i], true);
    }
    ForEachChild([this](SceneObject& child) {
        // Takes only children that the first pass made active, and so leaves out those that are
        // switched off or asleep.
        if (_isActive && child._isActive) child.ActivateComponents();
    });
}

void SceneObject::DeactivateAll() {
    // Cleared first, so that components added by a hook from here on aren't activated.
    _isActive = false;
    for (std::size_t i = 0; i < _components.size(); ++i) _world->SetActive(*_components[i], false);
    ForEachChild([](SceneObject& child) {
        // A child that is already inactive is passed over, which also makes a second visit
        // harmless.
        if (child._isActive) child.DeactivateAll();
    });
}

void SceneObject::DestroyAll() {
    if (_isDestroyed) return;
    // Set before the hooks, so that a nested `DestroyNow` returns at once and `RefreshActive`
    // can't bring the object back.
    _isDestroyed = true;
    for (std::size_t i = 0; i < _components.size(); ++i) {
        Component& component = *_components[i];
        // A component that was never active, and still waits for its `Construct`, has nothing to clean up.
        if (component._hasRunOnCreated || component.IsWired())
            World::RunAndLogErrors(component, [&] { component.Call(&ComponentHooks::OnDestroyed); });
        component.EndRunningFields();
        // Ends right after the component's own `OnDestroyed`, so hooks of later components and of
        // children already read references to it as null.
        component.EndReferences();
    }
    ForEachChild([](SceneObject& child) { child.DestroyAll(); });
    // Comes last: while the children's `OnDestroyed` hooks run, references to this object itself
    // still work.
    EndReferences();
}

void SceneObject::NotifyParentChanged() {
    for (std::size_t i = 0; i < _components.size(); ++i)
        _components[i]->Call(&ComponentHooks::OnParentChanged);
    // Passed down the whole branch, as objects further below have new ancestors too.
    for (std::size_t i = 0; i < _children.size(); ++i) _children[i]->NotifyParentChanged();
}

}  // namespace Engine
