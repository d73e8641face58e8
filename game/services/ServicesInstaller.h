#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds preferences, texts, remote variables, analytics, advertisements, the store and notifications.
// Stand-ins take the place of the external services; `assets/stand-ins` says how they behave. The device, the
// world, the storage and the validation of saved data must be bound first.
class ServicesInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
