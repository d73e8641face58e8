/*
 * Owns the scene and the persistent objects, and takes components from activation to destruction.
 * `SetActive` puts a component into the update list of each phase whose hook it has and queues it
 * for its start. `RunPhase` starts queued components, except in the late phase, and then calls the
 * phase's hook on those that have started. Objects to destroy or free wait in two queues until
 * `DestroyPendingObjects` empties them.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"

#include <stdexcept>

namespace Engine {

namespace {

// Indexed by `UpdatePhase`, so the order must match that enum's values.
constexpr ComponentHooks::Function ComponentHooks::*PhaseHooks[] = {
    &ComponentHooks::OnFixedStep, &ComponentHooks::OnFrame, &ComponentHooks::OnLateFrame};

// The name of the component's field at this address, written as " (Door)"; empty if there is none.
std::string FieldSuffix(const Component& component, const void* address) {
    const ComponentType& type = component.Type();
    if (!type.Fields) return "";
    for (const TypeDescription::Field& field : type.Fields().Fields()) {
        if (field.AddressIn(&component) == address) return " (" + field.Name + ")";
    }
    return "";
}

}  // namespace

World::World(Loop& loop) : _loop(loop) {
    _persistent = std::make_unique<SceneObject>("Persistent");
    _persistent->SetWorld(this);
    _persistent->RefreshActive();
    StartEmptyScene("");
}

World::~World() {
    _scene->DestroyNow();
    _persistent->DestroyNow();
    // Free all objects before the systems that they use. Destructors may destroy more objects.
    while (!_objectsToFree.empty()) std::exchange(_objectsToFree, {});
    _scene.reset();
    _persistent.reset();
    while (!_systems.empty()) _systems.pop_back();
}

// Destroys the old scene at once, but keeps its memory until `DestroyPendingObjects` or the
// world's end.
void World::StartEmptyScene(std::string name) {
    if (_scene) {
        _scene->DestroyNow();
        FreeLater(std::move(_scene));
    }
    _scene = std::make_unique<SceneObject>(std::move(name));
    _scene->SetWorld(this);
    _scene->RefreshActive();
}

void World::RunPhase(UpdatePhase phase) {
    if (phase != UpdatePhase::LateFrame) {
        // By index: `OnStarted` may add more components, which start in this frame too.
        for (std::size_t i = 0; i < _unstartedComponents.size(); ++i) {
            Component* component = _unstartedComponents[i].Get();
            // An entry can be outdated: the component may be gone or inactive, or be listed twice
            // because it was disabled and enabled again before its start. An inactive one is
            // queued again when it is next enabled.
            if (!component || !component->_isActive || component->_hasRunOnStarted) continue;
            // Set before the call, so that a start that throws isn't tried again.
            component->_hasRunOnStarted = true;
            RunAndLogErrors(*component, [&] {
                if (!component->IsWired()) throw std::logic_error("it hasn't been wired");
                component->Call(&ComponentHooks::OnStarted);
            });
        }
        _unstartedComponents.clear();
    }
    auto hook = PhaseHooks[static_cast<int>(phase)];
    _updateLists[static_cast<int>(phase)].Run([hook](Component& component) {
        // A component enabled during `OnFrame` may already be in the late phase's list without
        // having started. It is left out until a later phase has started it.
        if (component._hasRunOnStarted) RunAndLogErrors(component, [&] { component.Call(hook); });
    });
}

void World::DestroyPendingObjects() {
    // By index, since destroying an object may queue more, which are then handled in the same
    // pass.
    for (std::size_t i = 0; i < _objectsToDestroy.size(); ++i) {
        if (SceneObject* object = _objectsToDestroy[i].Get()) object->DestroyNow();
    }
    _objectsToDestroy.clear();
    // Destructors may destroy more objects.
    while (!_objectsToFree.empty()) std::exchange(_objectsToFree, {});
}

void World::SetActive(Component& component, bool isActive) {
    // A second `Add` would overwrite the stored index, and `Remove` could no longer clear the
    // first slot.
    if (component._isActive == isActive) return;
    component._isActive = isActive;
    for (int phase = 0; phase < 3; ++phase) {
        if (!(component._hooks->*PhaseHooks[phase])) continue;
        if (isActive) {
            _updateLists[phase].Add(component);
        } else {
            _updateLists[phase].Remove(component);
        }
    }
    if (isActive) {
        if (!component._hasRunOnStarted) _unstartedComponents.push_back(&component);
        RunAndLogErrors(component, [&] { component.Call(&ComponentHooks::OnEnabled); });
    } else {
        RunAndLogErrors(component, [&] { component.Call(&ComponentHooks::OnDisabled); });
        // Comes after `OnDisabled`, so these subscriptions still exist while that hook runs.
        component.UntilDisabled.Clear();
    }
}

void World::DestroyLater(SceneObject& object) { _objectsToDestroy.push_back(&object); }

void World::FreeLater(std::unique_ptr<SceneObject> object) { _objectsToFree.push_back(std::move(object)); }

void World::LogFailure(const Component& component, const std::exception_ptr& error) {
    std::string source = std::string(component.Type().Name) + " of \"" + component.Object().Name() + "\"";
    try {
        // Rethrown only to learn its type; whatever it is, it gets logged below.
        std::rethrow_exception(error);
    } catch (const EmptyRefError& empty) {
        source += FieldSuffix(component, empty.Reference);
    } catch (...) {
    }
    Log::Exception(source, error);
}

}  // namespace Engine
