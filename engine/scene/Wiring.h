#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/ComponentType.h"

#include <memory>
#include <string>

namespace Engine {

// Gives its object, and everything below it, a container of their own within the surrounding one. Each scene
// has a `Wiring`; a window lists it first among its components if its parts need things that only this window
// has. Installers at and below its object fill the container before anything there is wired.
class Wiring : public ComponentOf<Wiring> {
public:
    // Returns the container that wires this object and whatever is created below it. Works even before the
    // object is wired, as those above it are wired first and may create something below it.
    static Container& Of(const SceneObject& object);

    // Returns the container, which the installers at and below its object fill on the first call.
    Container& Open(Container& outer);

    void OnEnabled() override;

private:
    // Null in a scene that isn't wired.
    static Container* Find(const SceneObject* object);

    std::unique_ptr<Container> _container;
};

// Destroys the current scene and fills a new one from the template "scenes/" + `name`. First all objects are
// placed; then the scene gets a container below `outer`, with everything that is created at start; then all
// components are wired, and finally they wake up. Throws if the template is missing, faulty or can't be
// wired, and leaves an empty scene.
//
// Don't call this from within the current scene, whose objects are destroyed at once: wait a frame first.
void OpenScene(World& world, Container& outer, const std::string& name);

}  // namespace Engine
