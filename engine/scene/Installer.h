#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Tells a scene's container what it has to offer. Installers sit in the scene, so their fields can name its
// objects; they run in the order of the tree before anything in the scene is wired.
class Installer : public ComponentOf<Installer> {
public:
    virtual void InstallBindings(Container& container) = 0;
};

}  // namespace Engine
