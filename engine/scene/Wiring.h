#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/ComponentType.h"

#include <memory>
#include <string>

namespace Engine {

// Gives its object, and everything below it, a dependency injection container of their own, inside the
// surrounding one. Each scene has a `Wiring`, and so has each window with bindings of its own. Installers on
// the object and below fill the container before any component there is wired. Put the `Wiring` first among
// the object's components, so that the container is destroyed last.
class Wiring : public ComponentOf<Wiring> {
public:
    // Returns the container that wires `object` and whatever is created below it. Works even before `object`
    // is wired, as a component above it may already need the container to add children to it. Throws if
    // `object` isn't in a wired scene.
    static Container& ContainerOf(const SceneObject& object);

    // Returns this object's container. The first call creates it inside `outer` and runs the installers.
    Container& GetOrCreateContainer(Container& outer);

    void OnEnabled() override;

private:
    // Returns null in a scene that isn't wired.
    static Container* Find(const SceneObject* object);

    std::unique_ptr<Container> _container;
};

// Destroys the current scene and fills a new one from the template "scenes/" + `name`:
// 1. All objects are placed in the tree.
// 2. The scene gets its own container, inside `outer`. Everything bound there with `AtStart` is created.
// 3. All components are wired.
// 4. The objects become active.
// Throws if the template is missing, faulty or can't be wired, and leaves an empty scene.
//
// Don't call this while code of the current scene is running, because the scene's objects are destroyed at
// once. If the scene asks for the change, wait for the next frame.
void OpenScene(World& world, Container& outer, const std::string& name);

}  // namespace Engine
