#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/ComponentType.h"

#include <memory>
#include <string>

namespace Engine {

// The container of a scene. Sits on the scene's root and dies with it.
class SceneWiring : public ComponentOf<SceneWiring> {
public:
    // The container that wires this object and what is made below it.
    static Container& Of(const SceneObject& object);

    std::unique_ptr<Container> Wiring;

    void OnFrame() override { Wiring->Tick(); }
};

// Ends the present scene and fills a new one from its template, "scenes/" and its name. Its installers fill
// a container below `outer`, which then wires all its components; after that they begin to live. Throws if
// the template is missing or faulty; an empty scene is left then.
//
// Not to be called by a part of the scene that ends: wait a frame first.
void OpenScene(World& world, Container& outer, const std::string& name);

}  // namespace Engine
