#pragma once

#include "engine/inject/Container.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Adds bindings to the container of a scene, or of a window with a `Wiring`. Installers are components in
// that scene or window, so their fields can refer to its objects. They run in tree order, before `Construct`
// is called on any component of the scene or window, including the installers themselves.
class Installer : public ComponentOf<Installer> {
public:
    virtual void InstallBindings(Container& container) = 0;
};

}  // namespace Engine
