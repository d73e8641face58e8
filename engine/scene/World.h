#pragma once

#include "engine/base/TypeKey.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/UpdateList.h"

#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Loop;

// Base of systems that exist once per world, such as physics or drawing. Each is created on first use and
// lives as long as the world.
class WorldSystem {
public:
    virtual ~WorldSystem() = default;
};

// All living objects: those of the current scene, and those that stay when scenes change.
class World {
public:
    explicit World(Loop& loop);
    ~World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;

    Loop& GetLoop() const { return _loop; }
    // The root of the current scene. Everything below it is destroyed when the scene changes.
    SceneObject& Scene() const { return *_scene; }
    // The root of the objects that stay when the scene changes.
    SceneObject& PersistentRoot() const { return *_persistent; }
    // Destroys the current scene's objects and starts an empty scene.
    void StartEmptyScene(std::string name);

    // Returns the system of this class, created on first use: `world.System<Physics>()`. Its constructor
    // takes the world, or nothing.
    template <class S>
    S& System() {
        for (auto& [key, system] : _systems) {
            if (key == TypeKeyOf<S>()) return static_cast<S&>(*system);
        }
        // Added only once it is constructed, so systems that the constructor asks for come first, and are
        // destroyed later.
        std::unique_ptr<S> system;
        if constexpr (std::is_constructible_v<S, World&>) {
            system = std::make_unique<S>(*this);
        } else {
            system = std::make_unique<S>();
        }
        S& result = *system;
        _systems.emplace_back(TypeKeyOf<S>(), std::move(system));
        return result;
    }

    // Calls the hook of this phase on all active components. Before fixed steps and frames, also calls
    // `OnStarted` on new ones. Called by the loop.
    void RunPhase(UpdatePhase phase);
    // Destroys the objects for which `SceneObject::Destroy` was called, and frees all that have been
    // destroyed.
    void DestroyPendingObjects();

    // Runs a hook or another method of a component, and logs any exception.
    template <class F>
    static void RunAndLogErrors(Component& component, F&& call) {
        try {
            call();
        } catch (...) {
            LogFailure(component, std::current_exception());
        }
    }

private:
    friend class Component;
    friend class SceneObject;

    static void LogFailure(const Component& component, const std::exception_ptr& error);
    void SetActive(Component& component, bool isActive);
    void DestroyLater(SceneObject& object);
    // Keeps a destroyed object until `DestroyPendingObjects`, as its own code may still be running.
    void FreeLater(std::unique_ptr<SceneObject> object);

    Loop& _loop;
    UpdateList _updateLists[3]{UpdateList(UpdatePhase::FixedStep), UpdateList(UpdatePhase::Frame),
                               UpdateList(UpdatePhase::LateFrame)};
    std::vector<Ref<Component>> _unstartedComponents;
    std::vector<Ref<SceneObject>> _objectsToDestroy;
    std::vector<std::unique_ptr<SceneObject>> _objectsToFree;
    std::vector<std::pair<TypeKey, std::unique_ptr<WorldSystem>>> _systems;
    std::unique_ptr<SceneObject> _persistent;
    std::unique_ptr<SceneObject> _scene;
};

}  // namespace Engine
