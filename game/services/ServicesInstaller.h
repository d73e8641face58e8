#pragma once

#include "game/Namespaces.h"

namespace Engine {
class Container;
}

namespace Installers {

// Binds preferences, texts, remote variables, analytics, advertisements, the store and notifications. Local
// files and clips stand in for the external services; `assets/stand-ins` says how they behave. Needs the
// device, the world, the storage and the validation of saved data.
class ServicesInstaller {
public:
    void InstallBindings(Container& container);
};

}  // namespace Installers
