#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Adds bindings to a scene's container. Installers are part of the scene, so their fields can refer to its
// objects; they run in tree order, before anything in the scene is wired.
class Installer : public ComponentOf<Installer> {
public:
    virtual void InstallBindings(Container& container) = 0;
};

}  // namespace Engine
