#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/ComponentType.h"

#include <memory>
#include <string>

namespace Engine {

// Gives its object, and all below it, a container of their own within the one around them. Each scene has
// one; a window lists it first among its components if its parts need what only this window has. The
// installers there fill the container before anything else in it is wired.
class Wiring : public ComponentOf<Wiring> {
public:
    // The container that wires this object and what is made below it; also while the object still waits for
    // its turn, for whoever is above it may be wired first and use it.
    static Container& Of(const SceneObject& object);

    // The container, filled at the first call by the installers at and below its object.
    Container& Open(Container& outer);

    void OnEnabled() override;

private:
    // Null in a scene that isn't wired.
    static Container* Find(const SceneObject* object);

    std::unique_ptr<Container> _container;
};

// Ends the present scene and fills a new one from its template, "scenes/" and its name. All objects take
// their place; the scene gets a container below `outer`, and with it what that makes at start; then all
// components are wired, then they wake up. Throws if the template is missing, faulty or cannot be wired; an
// empty scene is left then.
//
// Not to be called by a part of the scene that ends: wait a frame first.
void OpenScene(World& world, Container& outer, const std::string& name);

}  // namespace Engine
